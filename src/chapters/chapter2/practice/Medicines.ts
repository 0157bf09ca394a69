import type { ItemName } from '../../ChapterWords';

/** All that was found in 安婕's room, in the order of the shelf. */
export const medicines = ['ITEM_36', 'ITEM_38', 'ITEM_40', 'ITEM_41'] as const satisfies readonly ItemName[];

/** The one that helps her. */
export const RightMedicine: (typeof medicines)[number] = 'ITEM_40';
