import { afterEach, beforeEach, expect, test } from 'vitest';
import { KeyValue } from '../src/core/KeyValue';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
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
