import { HintDefine } from '../../src/data/HintDefine';
import { OnHint, OnTutorial } from './Rule';

/** How each hint of the first chapter is followed. */
export const Chapter1 = {
    WakeUp: OnTutorial('C1Bedchamber_W1'),

    /** The tablet on the bed has the power for the washing machine. */
    PowerUp: OnHint(HintDefine.Hint_3, async (player) => {
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('PadBtn');
        if (await player.Sees('SleepBtn')) {
            await player.Tap('SleepBtn');
            await player.Type('InputField', 'leo');
            await player.Tap('ConfirmBtn');
        }
        await player.Tap('PowerBtn');
    }),

    /** A phone, a stick and a map. */
    Corridor: OnTutorial('C1Bedchamber_W1OutDoor'),

    /** Its code is the fruits of morning, noon and evening, by their squares on the chessboard. */
    OpenComputer: OnHint(HintDefine.Hint_8, async (player) => {
        await player.GoTo('C1RecordingStudio_W2');
        await player.Tap('PCBtn');
        await player.Type('PasswordInput', '413');
        await player.Tap('SubmitBtn');
    }),

    /** The stick sounds once the console lets it through. */
    PlayStick: OnHint(HintDefine.Hint_9, async (player) => {
        await player.GoTo('C1RecordingStudio_W2');
        await player.Tap('SoundConsoleBtn');
        for (const [fader, lamps] of [2, 8, 6, 9, 3, 5].entries()) {
            await player.Drag(`Cap${fader + 1}`, { x: 0, y: -500 });
            await player.Drag(`Cap${fader + 1}`, { x: 0, y: lamps * 46 });
        }
        await player.Wait(1);
        await player.Tap('BackBtn');
        await player.Tap('PCBtn');
        if (await player.Sees('USBPutBtn')) await player.Use('ITEM_15', 'USBPutBtn');
        await player.Tap('MediaBtn');
        await player.Tap('PlayBtn');
        await player.See('DialogueView', 30);
    }),

    /** The password hangs on the wall, too small for the eye. */
    JoinWifi: OnHint(HintDefine.Hint_10, async (player) => {
        if (!(await player.Sees('PhoneMainView'))) await player.Tap('PhoneBtn');
        await player.Tap('PhoneMainView/NetSetting');
        await player.Type('PasswordInputField', '11235');
        await player.Tap('NetSettingApplicationView/ConfirmBtn');
    }),
};
