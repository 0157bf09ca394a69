import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { OnHint } from './Rule';

/** The way out of the dark room. It has no turnings: each step begins where the last one has ended. */
export const DarkRoom = {
    /** The cat sits under one of three cups. Who cannot follow him guesses, and guesses again. */
    TakeScrewdriver: OnHint(HintDefine.Hint_110, async (player) => {
        await ReachBox(player);
        while (await player.Sees('FirstPuzzleNode')) {
            await player.Tap('Pick1');
            await player.Wait(1);
        }
        await player.Take('ScrewdriverBtn');
    }),

    /** The die shows three of its faces, and the lock asks for the others. */
    TakeWireCutters: OnHint(HintDefine.Hint_111, async (player) => {
        await ReachBox(player);
        await Turn(player, 'SideTile', '263');
        await player.Take('PilersBtn');
    }),

    /** Four lanterns are lit, one is dark. What the mirror shows takes its time. */
    LookInMirror: OnHint(HintDefine.Hint_112, async (player) => {
        await ReachBox(player);
        await Turn(player, 'LampTile', '41');
        if (!(await player.Sees('C5Room_W1Mirror'))) await player.Tap('MirrorBtn');
        await player.See('C5Room_W1Mirror');
        while (await player.Sees('C5Room_W1Mirror')) await player.Wait(1);
    }),

    UnscrewLock: OnHint(HintDefine.Hint_114, async (player) => {
        await ReachBox(player);
        for (const thing of ['ChipBtn', 'PaperBtn']) if (await player.Sees(thing)) await player.Take(thing);
        await player.Use('ITEM_115', 'LockBtn');
        await player.Wait(4);
    }),

    /** Sun, clover, strawberry and drop have the colours of the wires. */
    CutWires: OnHint(HintDefine.Hint_115, async (player) => {
        await player.Use('ITEM_116', 'YellowBtn');
        for (const wire of ['GreenBtn', 'RedBtn', 'BlueBtn']) {
            await player.Wait(1.5);
            await player.Tap(wire);
        }
        await player.See('C5Office_W1');
    }),
};

/** Up the steps: whatever is touched there leads on. */
async function ReachBox(player: Player) {
    while (await player.Sees('C5Room_W1')) {
        await player.Tap('C5Room_W1/Button');
        await player.Wait(1.5);
    }
}

/** Sets each key of a lock on the box, unless it is open. */
async function Turn(player: Player, key: string, digits: string) {
    if (!(await player.Sees(`${key}1`))) return;
    for (const [place, digit] of [...digits].entries()) await player.TurnTo(`${key}${place + 1}`, digit);
}
