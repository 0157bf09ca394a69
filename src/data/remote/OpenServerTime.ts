import { KeyValue } from '../../core/KeyValue';
import { Log } from '../../core/Log';
import { EParamKeys } from './RemoteConfigKeys';
import { RemoteConfigMgr } from './RemoteConfigMgr';

/** When the game may first be played, in milliseconds since 1970; never before the date that is built in. */
export function GetOpenServerTime() {
    const text = RemoteConfigMgr.Instance.GetParamValue(EParamKeys.OPEN_SERVER_TIME);
    const time = new Date(Number.parseInt(text ?? '', 10)).getTime() || 0;
    if (!time) Log.Warning(`OpenServerTime is no time: ${text}`);
    return Math.max(time, KeyValue.DefaultOpenServerTime);
}
