import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** The three pairs of pins that are in each other's way. */
const pairs = [
    ['Pin1', 'Pin7'],
    ['Pin3', 'Pin9'],
    ['Pin5', 'Pin11'],
] as const;

const hole = 'C3DressingRoom_W1Ceiling/CeilingBtn';

/** How the hints of the dressing room are followed, up to the mended ceiling. */
export const Ceiling = {
    /** The rings wear the letters, and the box their colours. */
    TakeNailGlue: OnHint(HintDefine.Hint_50, async (player) => {
        await Visit(player, 'C3DressingRoom_W1');
        await player.Tap('ManicureBtn');
        for (const [key, letter] of [...'ART'].entries()) await player.TurnTo(`Tile${key + 1}`, letter);
        await player.Wait(1);
        await player.Take('GlueBtn');
    }),

    /** As the bulbs flash over the mirror. */
    OpenWhiteBox: OnHint(HintDefine.Hint_51, async (player) => {
        await Visit(player, 'C3DressingRoom_W2');
        await player.Tap('WhiteBoxBtn');
        const bulbs = ['Round', 'Long', 'Pear'];
        for (const place of '1321231213') await player.Tap(`C3DressingRoom_W2WhiteBox/${bulbs[Number(place) - 1]}`);
        await player.Wait(1);
    }),

    /** The tape lies over five blocks of the hole. */
    CutCloth: OnHint(HintDefine.Hint_52, async (player) => {
        if (!(await player.Holds('ITEM_66'))) await Untangle(player);
        await Visit(player, 'C3DressingRoom_W1');
        await player.Tap('C3DressingRoom_W1/CeilingBtn');
        await player.Use('ITEM_66', hole);
        // Another one is cut only when the first has been tried.
        if (await player.Holds('ITEM_67')) await Cover(player);
        await Visit(player, 'C3DressingRoom_W2');
        await player.Tap('WhiteBoxBtn');
        await player.Tap('RolledClothBtn');
        await player.Drag('StepSlider/Scissors', { x: -900, y: 0 });
        await player.Drag('StepSlider/Scissors', { x: 400, y: 0 });
        await player.Tap('ConfirmBtn');
    }),

    MendCeiling: OnHint(HintDefine.Hint_53, async (player) => {
        await Visit(player, 'C3DressingRoom_W1');
        await player.Tap('C3DressingRoom_W1/CeilingBtn');
        await Cover(player);
        await player.Wait(2);
    }),
};

/** What 方纺's dress needs of this room, and the dress itself. */
export const Dress = {
    CutLace: OnHint(HintDefine.Hint_64, async (player) => {
        await Visit(player, 'C3DressingRoom_W2');
        if (await player.Sees('ScissorBtn')) await player.Take('ScissorBtn');
        await player.Use('ITEM_70', 'LaceBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    /** The scents of ★'s torn card: tea, jasmine, cedar. */
    TakeStarChain: OnHint(HintDefine.Hint_67, async (player) => {
        await Visit(player, 'C3DressingRoom_W2');
        await player.Tap('JewelryCabinetBtn');
        for (const [key, scent] of ['Tea', 'Jasmine', 'Cedar'].entries()) {
            while (!(await player.Sees(`${scent}${key + 1}`))) await player.Tap(`Tile${key + 1}`);
        }
        await player.Wait(1);
    }),

    LayOutDress: OnHint(HintDefine.Hint_68, async (player) => {
        await Visit(player, 'C3DressingRoom_W2');
        if (await player.Sees('YarnBtn')) await player.Take('YarnBtn');
        await player.Tap('JewelryCabinetBtn');
        if (await player.Sees('NecklessBtn')) await player.Take('NecklessBtn');
        await player.Tap('BackBtn');
        await player.Tap('SewingAreaBtn');
        if (await player.Holds('ITEM_71')) await player.Use('ITEM_71', 'WireBtn');
        for (const item of ['ITEM_72', 'ITEM_73', 'ITEM_74', 'ITEM_75'] as const) {
            if (await player.Holds(item)) await player.Use(item, 'BoxBtn');
        }
    }),

    SewDress: OnHint(HintDefine.Hint_69, async (player) => {
        if (await player.Sees('C3DressingRoom_W2Video')) return;
        await Visit(player, 'C3DressingRoom_W2');
        await player.Tap('SewingAreaBtn');
        if (!(await player.Sees('Step2Node'))) await Cut(player);
        if (!(await player.Sees('CommonPopupView'))) await player.Tap('DuringSewBtn');
        await player.See('CommonPopupView');
        await player.Tap('CommonPopupView/CloseBtn');
    }),
};

/** The print of the finger that alone opens the gift cabinet. */
export const Fingerprint = {
    /** Half of what the large cup has. */
    OpenMakeupBox: OnHint(HintDefine.Hint_70, async (player) => {
        await Visit(player, 'C3DressingRoom_W1');
        await player.Tap('MakeUpBoxBtn');
        for (const [key, digit] of ['2', '5', '3'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
        await player.Wait(1);
        for (const thing of ['LoosePowderBtn', 'BrushBtn']) if (await player.Sees(thing)) await player.Take(thing);
    }),

    LiftFingerprint: OnHint(HintDefine.Hint_74, async (player) => {
        await Visit(player, 'C3DressingRoom_W1');
        await player.Tap('BottleBtn');
        if (await player.Sees('PutPowderBtn')) await player.Use('ITEM_63', 'PutPowderBtn');
        if (await player.Holds('ITEM_64')) await player.Use('ITEM_64', 'PowderBtn');
        if (await player.Holds('ITEM_68')) await player.Use('ITEM_68', 'FingerPrintBtn');
        await player.Take('TapeBtn');
    }),
};

async function Untangle(player: Player) {
    await Visit(player, 'C3DressingRoom_W2');
    await player.Tap('LineBtn');
    if (await player.Sees('C3_DressingRoom_W2LineLock')) {
        if (await player.Sees('CloseRuleBtn')) await player.Tap('CloseRuleBtn');
        await player.Tap('RecoverBtn');
        for (const [one, other] of pairs) await player.Drag(one, other);
    }
    await player.Tap('ItemDetailsView/CloseBtn');
}

async function Cover(player: Player) {
    if (await player.Holds('ITEM_65')) await player.Use('ITEM_65', hole);
    await player.Use('ITEM_67', hole);
}

async function Cut(player: Player) {
    if (await player.Holds('ITEM_70')) await player.Use('ITEM_70', 'BoxBtn');
    else await player.Tap('BoxBtn');
    for (const start of ['PantsStart', 'ClothStart1', 'ClothStart2', 'LaceStart']) {
        await player.Wait(0.6);
        if (!(await player.Sees(start))) continue;
        await player.Tap(start);
        await player.Wait(1.6);
    }
    await player.Wait(0.6);
}
