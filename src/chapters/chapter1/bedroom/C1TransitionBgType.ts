import { C1TransitionBgTableRepository } from '../../../data/tables/FlowTables';
import { AppDataMgr } from '../../../state/AppDataMgr';

/** The places that have a picture of themselves; the values are the table's keys. */
export enum C1TransitionBgType {
    C1W2 = 0,
    C1W1Corridor = 1,
    C1W1 = 2,
    C1W1Box = 3,
    C1W1Gift = 4,
    C1W2IroningBoard = 5,
    C1W2Washing = 6,
    C1W3 = 7,
    C1W3Jewelry = 8,
    C1W3Poster = 9,
    C1W4 = 10,
    C1W4Cabinet = 11,
    C1W4Doll = 12,
    C1W4Drawer = 13,
    C1W4Pictures = 14,
    C1W4Pad = 15,
}

/** A small close-up shows the one that it lies over. */
const pictures: Readonly<Record<string, C1TransitionBgType>> = {
    C1Bedchamber_W1OutDoor: C1TransitionBgType.C1W1Corridor,
    C1Bedchamber_W1: C1TransitionBgType.C1W1,
    C1Bedchamber_W1ExpressBox: C1TransitionBgType.C1W1Box,
    C1Bedchamber_W1GiftView: C1TransitionBgType.C1W1Gift,
    C1Bedchamber_W2IronBoard: C1TransitionBgType.C1W2IroningBoard,
    C1Bedchamber_W2WashingMachine: C1TransitionBgType.C1W2Washing,
    C1Bedchamber_W3: C1TransitionBgType.C1W3,
    C1Bedchamber_W3GlassLock: C1TransitionBgType.C1W3,
    C1Bedchamber_W3Jewelry: C1TransitionBgType.C1W3Jewelry,
    C1Bedchamber_W3Poster: C1TransitionBgType.C1W3Poster,
    C1Bedchamber_W4: C1TransitionBgType.C1W4,
    C1Bedchamber_W4Cabinet: C1TransitionBgType.C1W4Cabinet,
    C1Bedchamber_W4HeartDecode: C1TransitionBgType.C1W4Cabinet,
    C1Bedchamber_W4Doll: C1TransitionBgType.C1W4Doll,
    C1Bedchamber_W4DollDecode: C1TransitionBgType.C1W4Doll,
    C1Bedchamber_W4Drawer: C1TransitionBgType.C1W4Drawer,
    C1Bedchamber_W4MistSpray: C1TransitionBgType.C1W4Drawer,
    C1Bedchamber_W4Poster: C1TransitionBgType.C1W4Pictures,
    C1Bedchamber_W4Pad: C1TransitionBgType.C1W4Pad,
};

/** The picture of what the player is looking at, where there is one. */
export function PictureOfPlace() {
    const { Nears, Far } = AppDataMgr.Instance;
    const type = pictures[Nears.at(-1) ?? Far ?? ''];
    return type && C1TransitionBgTableRepository.Instance.GetByPk(type)?.Path;
}
