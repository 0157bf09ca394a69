import { expect, test, vi } from 'vitest';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { KeyValue } from '../../core/KeyValue';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { NodeContext } from '../../view/NodeContext';
import { PhoneBusiness } from './PhoneBusiness';

test('only the right password lets the phone into the Wi-Fi, and only once', () => {
    StartWithSave();
    Object.assign(new PhoneBusiness(), { Context: new NodeContext() }).OnEnable();
    const phone = PhoneDataMgr.Instance;
    const type = (password: string) => EventSingle.Instance.Dispatch(EventDefine.PHONE_CONNECT_WIFI, password);
    const connected = vi.fn();
    EventSingle.Instance.On(EventDefine.PHONE_CONNECT_WIFI_SUCCEED, null, connected);
    phone.State = PhoneState.Disconnected;
    for (const wrong of ['', ` ${KeyValue.WifiPassword}`, `${KeyValue.WifiPassword}0`]) type(wrong);
    expect([phone.IsWifiConnected, connected.mock.calls.length]).toEqual([false, 0]);
    type(KeyValue.WifiPassword);
    expect([phone.IsWifiConnected, phone.NewMessage, connected.mock.calls.length]).toEqual([true, true, 1]);
    phone.NewMessage = false;
    type(KeyValue.WifiPassword);
    expect([phone.NewMessage, connected.mock.calls.length]).toEqual([false, 1]);
});
