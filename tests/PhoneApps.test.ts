import { afterEach, beforeEach, expect, test } from 'vitest';
import { KeyValue } from '../src/core/KeyValue';
import { stage } from '../src/engine/Engine';
import { PhoneMgr } from '../src/game/phone/PhoneMgr';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { UIKeys } from '../src/view/UIKeys';
import type { Player } from './Play';
import { StartWithPhone } from './StartWithPhone';

let player: Player;
beforeEach(async () => {
    player = await StartWithPhone();
});
afterEach(() => player.Close());

/** Opens an app from the home screen. */
async function open(app: string) {
    await player.Tap(`PhoneMainView/${app}`);
    await player.See(`${app}ApplicationView`);
}

async function press(...keys: string[]) {
    for (const key of keys) await player.Tap(`Key${key}`);
}

test('the calculator counts, and is empty the next time', async () => {
    await open('Calculator');
    await press('1', '2', 'Mult', '3', 'Equals');
    await player.Read('36');
    await player.Tap('PhoneMainView/BackBtn');
    await open('Calculator');
    expect(await player.Reads('36')).toBe(false);
});

test('only the right password lets the phone into the Wi-Fi', async () => {
    PhoneDataMgr.Instance.State = PhoneState.Disconnected;
    await open('NetSetting');
    for (const password of ['12345', KeyValue.WifiPassword]) {
        await player.Read('请输入WIFI密码');
        await player.Type('PasswordInputField', password);
        await player.Read(password);
        await player.Tap('ConfirmBtn');
    }
    expect([await player.Sees('NetSettingApplicationView'), PhoneDataMgr.Instance.IsWifiConnected]).toEqual([
        false,
        true,
    ]);
    await player.See('PhoneMainView/Wifi');
});

test('one number answers; at any other nobody is there', async () => {
    await open('Calling');
    await press('1', '2', '3', 'Delete', 'Call');
    await player.Read('正在呼叫手机...');
    await player.See('Dialling');
    await player.Read('12');
    await press('Delete', 'Delete', ...'314159265358', 'Call');
    await player.Read('314 1592 6535');
    await player.See('DialogueView');
    expect(await player.Sees('PhoneMainView')).toBe(false);
});

test('the camera reads what hangs on the studio wall, by slider and wheel alike', async () => {
    PhoneMgr.Instance.CameraEnable = true;
    await open('Camera');
    expect(await player.Sees('ScenePicTransform')).toBe(false);
    await player.Tap('PhoneMainView/BackBtn');
    AppDataMgr.Instance.Far = UIKeys.C1RecordingStudio_W2.name;
    await open('Camera');
    await player.See('ScenePicTransform');
    expect(await player.Reads('11235')).toBe(false);
    await player.Drag('ZoomKnob', { x: 0, y: 400 });
    await player.Read('4.00X');
    await player.Read('11235');
    stage.Pointer.Wheel(0, 0, 0, 500);
    await player.Read('2.50X');
    stage.Pointer.Wheel(0, 0, 0, 5000);
    await player.Read('1.00X');
    await player.Tap('PhoneMainView/BackBtn');
    expect(stage.Pointer.MultiTouch).toBe(false);
});
