import type { Player } from '../player/Play';
import { OnScreen } from './Rule';

/** Where a note is hit, on the stage; a little before, since a finger needs its time. */
const Ring = -525;
const Ahead = 8;
/** No more notes are seen at a time. */
const InSight = 8;
/** Looks without a note, after which the next one may have any number. */
const Patience = 120;
const TwoSongs = 200;

/** How a player comes from one chapter to the next. */
export const BetweenChapters = {
    Sing: OnScreen('MusicGameView', async (player) => {
        if (await player.Sees('CloseRuleBtn')) await player.Tap('CloseRuleBtn');
        if (await player.Sees('ResumeBtn')) await player.Tap('ResumeBtn');
        // Whoever was away while the song failed finds its end.
        if (await player.Sees('GoOn')) await player.Tap('SettlementBtn');
        if (await player.Sees('StartBtn')) await player.Tap('StartBtn');
        if (await player.CanTap('SettlementBtn')) await player.Tap('SettlementBtn');
        // The song may still be on its way.
        if (!(await player.Sees('PauseBtn'))) return;
        for (let next = 0; await IsSinging(player); next++) next = await HitNext(player, next);
        // The last song leads on by itself.
        if (!(await player.Sees('MusicGameView'))) return;
        await player.See('GoOn');
        await player.Tap('SettlementBtn');
    }),

    TakeSticker: OnScreen('ChapterAdView', async (player) => {
        // Mini-games say first what ads are for.
        const offer = await player.FirstInReach(['ChapterAdView/ConfirmBtn', 'ShowAdBtn']);
        if (offer) await player.Tap(offer);
        else await player.Wait(1);
    }),

    /** The chat room has news. Who puts the phone away hears what to do, and the map opens. */
    HearNews: OnScreen('ChapterTransitionCorridorView', async (player) => {
        if (await player.Sees('MapView')) await player.Tap('MapView/PracticeRoom');
        else if (await player.Sees('PhoneMainView')) await player.PutAway();
        else if (await player.CanTap('MapBtn')) await player.Tap('MapBtn');
    }),

    /** It lies over the corridor for a while. */
    WatchTeaser: OnScreen('ChapterTransitionView', (player) => player.Wait(1)),
};

async function IsSinging(player: Player) {
    return (await player.Sees('MusicGameView')) && !(await player.Sees('Settlement'));
}

/** Waits for a note that was not hit yet, and gives its number. A song that is sung again goes on counting. */
async function HitNext(player: Player, from: number) {
    for (let pause = 0; await IsSinging(player); pause++) {
        const sight = pause < Patience ? InSight : TwoSongs;
        for (let number = from; number < from + sight; number++) {
            const note = `note_${number}`;
            if (!(await player.Sees(note))) continue;
            await player.Watch(note, ({ x }) => x <= Ring + Ahead);
            if (await player.Sees(`${note}/TailNode`)) await player.Drag(note, { x: 0, y: 0 }, 0.9);
            else await player.Tap(note);
            return number;
        }
        if (pause === Patience) pause = 0;
        await player.Wait(1 / 60);
    }
    return from;
}
