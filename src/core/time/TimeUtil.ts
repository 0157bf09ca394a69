import { host } from '../../engine/Engine';
import type { HttpReply } from '../../engine/Host';
import { AsyncResult } from '../async/AsyncResult';
import { Log } from '../Log';
import { Platform } from '../Platform';
import { ToError } from '../ToError';

/** The device's time in milliseconds since 1970. */
export function GetNowUTCms() {
    return host.clock.Now;
}

/**
 * The time according to the service at `url`, or -1 when it cannot be had. Without a service,
 * and in a web browser, it is the device's, at once.
 */
export function GetServerNowUTCms(url: string) {
    const now = new AsyncResult<number>();
    if (!url || Platform.IsBrowser) now.Run(GetNowUTCms);
    else {
        host.http.Send({ method: 'GET', url, timeout: 10000 }, (error, reply) => now.Run(() => ReadTime(error, reply)));
    }
    return now;
}

/** The reply reads {"data": {"t": "1700000000000"}}. */
function ReadTime(error: Error | null, reply: HttpReply | null) {
    if (error || reply?.status !== 200) {
        const reason = { status: reply?.status, message: error?.message };
        return Fail(`Get Time Error: ${JSON.stringify(reason)}`);
    }
    let time: unknown;
    try {
        time = JSON.parse(reply.text)?.data?.t;
    } catch (thrown) {
        const { message, stack } = ToError(thrown);
        return Fail(`json parse failed, json: ${reply.text}\nerror: ${message}\nstack: ${stack}`);
    }
    if (!time) return Fail(`not found target info, json: ${reply.text}`);
    const ms = Number.parseInt(String(time), 10);
    return Number.isNaN(ms) ? Fail(`parse int failed, data: ${time}`) : ms;
}

function Fail(reason: string) {
    Log.Error(`[GetServerNowUTCms] ${reason}`);
    return -1;
}
