import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { OnHint, OnScreen } from './Rule';
import { Visit } from './Visit';

/** As they burn on the stage. */
const flames = '361524';

/** An alarm, smoke, two guards, and a cat: how everybody is brought out of the hall. */
export const Rescue = {
    /** The flames on the stage say in which order. */
    TakeDryIce: OnHint(HintDefine.Hint_134, async (player) => {
        await Enter(player, 'Stage');
        await player.Tap('CircleBtn');
        if (await player.Sees('LockNode')) {
            // What was begun before is ended first: a wrong order goes out.
            const lit = await Promise.all([...flames].map((flame) => player.Sees(`Cover${flame}`)));
            if (lit.includes(true)) {
                for (const [place, flame] of [...flames].entries()) if (!lit[place]) await player.Tap(`Button${flame}`);
                await player.Wait(2);
            }
            if (await player.Sees('LockNode')) for (const flame of flames) await player.Tap(`Button${flame}`);
            await player.Wait(1);
        }
        await player.Take('C5Stage_MainBasement/ItemBtn');
    }),

    /** Each kind of tube in the floor is a digit. */
    TakeWheels: OnHint(HintDefine.Hint_135, async (player) => {
        await Enter(player, 'Stage');
        await player.Tap('ControllerBtn');
        if (await player.Sees('GlassSpriteNode')) {
            for (const [key, digit] of [...'4713'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
            await player.Wait(2);
        }
        await player.Take('WheelBtn');
    }),

    RepairSmokeMachine: OnHint(HintDefine.Hint_136, async (player) => {
        await Enter(player, 'Stage');
        await player.Tap('DryIceMachineBtn');
        if (!(await player.Sees('WheelNode'))) await player.Use('ITEM_137', 'MachineBtn');
        if (!(await player.Sees('GasBtn'))) await player.Tap('CoverBtn');
        await player.Use('ITEM_138', 'GasBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    /** It lies in the tank of the office, and what reaches it high above the stage. */
    TakeEmergencyButton: OnHint(HintDefine.Hint_137, async (player) => {
        if (!(await player.Holds('ITEM_133'))) {
            await Enter(player, 'Stage');
            if (!(await player.Sees('LadderBtn'))) {
                await player.Tap('ControllerBtn');
                await player.Tap('SwitchBtn');
            }
            await player.Tap('LadderBtn');
            await player.Take('ClipBtn');
            if (await player.Sees('PaperBtn')) {
                await player.Tap('PaperBtn');
                await player.Tap('CommonPopupView/CloseBtn');
                await player.Tap('ItemDetailsView/CloseBtn');
            }
        }
        await GoToTank(player);
        await player.Use('ITEM_133', 'SOSBtn');
        await player.See('ItemDetailsView');
    }),

    /** Somebody feeds it to a flower pot. */
    FeedJellyfish: OnHint(HintDefine.Hint_138, async (player) => {
        if (!(await player.Holds('ITEM_134'))) {
            await Enter(player, 'Corridor');
            await player.Tap('SoilBtn');
            await player.Take('NutritionBtn');
        }
        await GoToTank(player);
        await player.Use('ITEM_134', 'TankBtn');
    }),

    /** What the jellyfish hid is a word, and the alarm wants it in dots. */
    SwitchOnAlarm: OnHint(HintDefine.Hint_139, async (player) => {
        await Enter(player, 'Corridor');
        while (!(await player.Sees('C5Corridor_MainAlarm'))) await player.Tap('AlarmBtn');
        if (await player.Sees('LeavesBtn')) await player.Tap('LeavesBtn');
        if (await player.Holds('ITEM_135')) await player.Use('ITEM_135', 'SOSBtn');
        while (!(await player.Reads('代码正确'))) await EnterWord(player);
        await player.Tap('SwitchBtn');
    }),

    RingAlarm: OnHint(HintDefine.Hint_141, async (player) => {
        await Enter(player, 'Corridor');
        await player.Use('ITEM_136', 'GroundBtn');
        await player.See('C5Corridor_ChaseGame');
    }),

    /** The can glows while a guard is near enough. Who is caught tries again. */
    DriveOffGuards: OnHint(HintDefine.Hint_140, async (player) => {
        // First the guard comes, and has his say.
        for (let seconds = 0; seconds < 15 && !(await player.FirstInReach(['Skill', 'SettlementBtn'])); seconds++) {
            await player.Wait(1);
        }
        // Who has run away from the siren comes back to it.
        if (await player.CanTap('MapBtn')) await Enter(player, 'Corridor');
        if (await player.CanTap('SettlementBtn')) await player.Tap('SettlementBtn');
        while (await player.CanTap('Skill')) {
            if (await player.Sees('InReach')) await player.Tap('Skill');
            await player.Wait(0.1);
        }
    }),

    /** Nobody can do anything but watch. */
    SaveCat: OnScreen('C5Stage_RescueCat', (player) => player.Wait(5)),
    WatchWaking: OnScreen('C5WakeupVideo', (player) => player.Wait(5)),
};

/** What has to be seen before a lock of the stage can be opened, under the name of its rule. */
export const RescueClues = {
    /** Each flame by itself, then all at once. */
    TakeDryIce: async (player: Player) => {
        await Enter(player, 'Stage');
        await player.Tap('ControllerBtn');
        if (!(await player.Sees('FireOn'))) await player.Tap('FireBtn');
        await player.Tap('BackBtn');
        for (const flame of flames) await player.See(`Flame${flame}`);
    },

    TakeWheels: async (player: Player) => {
        await Enter(player, 'Stage');
        await player.Tap('ControllerBtn');
        if (!(await player.Sees('LightOn'))) await player.Tap('LightBtn');
        await player.Tap('BackBtn');
        await player.Tap('GroundBtn');
        await player.See('CommonPopupView');
        await player.Tap('BackBtn');
    },
};

const places = { Corridor: 'Corridor', Stage: 'StageRoom' } as const;

/** The only wall of the corridor or of the stage. */
async function Enter(player: Player, room: keyof typeof places) {
    const wall = `C5${room}_Main`;
    if (!(await player.Sees(wall))) await player.Travel(places[room]);
    await player.GoTo(wall);
}

async function GoToTank(player: Player) {
    if (await player.Sees('C5Office_W4Jellyfish')) return;
    await Visit(player, 'C5Office_W4');
    await player.Tap('JellyFishBtn');
}

/** The raised dots of each letter, row by row. */
const dots = { W: [2, 3, 4, 6], A: [1], K: [1, 5], E: [1, 4] };

/** A wrong word goes out by itself, also one that somebody else had begun: then this one is begun anew. */
async function EnterWord(player: Player) {
    for (const [letter, raised] of Object.entries(dots)) {
        for (const dot of [1, 2, 3, 4, 5, 6]) {
            if ((await player.Sees(`Up${dot}`)) !== raised.includes(dot)) await player.Tap(`Dot${dot}`);
        }
        await player.Tap('EnterBtn');
        await player.Wait(0.6);
        if (!(await player.Reads(letter))) return;
    }
}
