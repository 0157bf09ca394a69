import type { ItemDefine } from '#numbers';
import type { PhoneChatTable } from '../../../data/tables/PhoneTables';

/** What somebody writes in the chat room. */
export interface ChatLine {
    readonly speaker: string;
    readonly text: string;
    readonly color: string;
    /** Hidden until somebody wants to know all the same. */
    readonly isFolded: boolean;
    /** Shown as pictures; only the player's own lines have them. */
    readonly items: readonly ItemDefine[];
}

/** The table joins speaker and text by a bar. */
export function ReadChatLine({ Content, Effect, ContentColor, Items }: Readonly<PhoneChatTable>): ChatLine {
    const [speaker = '', text = ''] = Content.split('|');
    return { speaker, text, color: ContentColor || '#0c0c0c', isFolded: Effect === 'fold', items: Items };
}
