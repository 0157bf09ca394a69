import type { ReviewFlowTable } from '../../../../data/tables/OfficeTables';

/** The parts of the talk with the chip, by the flows that begin them. */
export const Part = { Guidance: 1, Review: 4, Warning: 10, Ending: 11 };

/** What has happened so far. */
export interface Talk {
    /** What was said, in its order. */
    readonly flows: readonly number[];
    readonly hasReadMails: boolean;
    /** The chat is in front, not the mailbox. */
    readonly isInFront: boolean;
    readonly plans: 'none' | 'held' | 'posted';
    /** The player wonders why nobody answers. */
    readonly hasWondered: boolean;
    /** The director has spoken over the loudspeaker. */
    readonly isCaught: boolean;
    readonly isChipGone: boolean;
}

/** What comes next: something to say, or what the chat waits for. */
export type Step =
    | { readonly says: number }
    | 'Answer'
    | 'Mails'
    | 'GivePlans'
    | 'PostPlans'
    | 'Wonder'
    | 'Caught'
    | 'CatComes'
    | 'Leave';

/** Follows from the record alone, so that a talk that was broken off goes on in the same way. */
export function NextStep(talk: Talk, flowOf: (id: number) => Readonly<ReviewFlowTable> | undefined): Step {
    const { flows } = talk;
    const last = flowOf(flows.at(-1) ?? 0);
    if (!last) return { says: Part.Guidance };
    if (last.Options.length) return 'Answer';
    if (last.NextFlow && !flows.includes(last.NextFlow)) return { says: last.NextFlow };
    if (flows.includes(Part.Ending)) return 'Leave';
    if (flows.includes(Part.Warning)) {
        if (!talk.isCaught) return 'Caught';
        return talk.isChipGone ? { says: Part.Ending } : 'CatComes';
    }
    if (flows.includes(Part.Review)) {
        if (talk.plans !== 'posted') return talk.plans === 'held' ? 'PostPlans' : 'GivePlans';
        return talk.hasWondered ? { says: Part.Warning } : 'Wonder';
    }
    return talk.hasReadMails && talk.isInFront ? { says: Part.Review } : 'Mails';
}
