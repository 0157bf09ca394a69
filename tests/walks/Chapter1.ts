import { HintDefine } from '../../src/data/HintDefine';
import { OnHint, OnTutorial } from './Rule';

/** How each hint of the first chapter is followed. */
export const Chapter1 = {
    WakeUp: OnTutorial('C1Bedchamber_W1'),

    /** The tablet on the desk has the power for the washing machine. */
    PowerUp: OnHint(HintDefine.Hint_3, async (player) => {
        await player.GoTo('C1Bedchamber_W4');
    }),

    /** A phone, a stick and a map. */
    Corridor: OnTutorial('C1Bedchamber_W1OutDoor'),

    /** The computer of the recording studio wants a code. */
    OpenComputer: OnHint(HintDefine.Hint_8, async (player) => {
        await player.GoTo('C1RecordingStudio_W1');
    }),
};
