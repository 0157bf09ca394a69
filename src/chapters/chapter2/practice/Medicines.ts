import type { ItemName } from '../../ChapterWords';

/** All that was found in 安婕's room, in the order of the shelf. */
export const medicines = [
    'VitaminPills',
    'CoughSyrup',
    'StomachPills',
    'ColdPills',
] as const satisfies readonly ItemName[];

/** The one that helps her. */
export const RightMedicine: (typeof medicines)[number] = 'StomachPills';
