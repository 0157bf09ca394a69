import { SafeStore } from '../../data/save/SafeStore';
import { host } from '../../engine/Engine';
import { build } from '../Build';
import { GatewayRequestInfo } from '../gateway/GatewayRequests';
import { AKLogger } from '../log/AKLogger';
import type { ScriptService } from '../ServiceDefiner';
import { ServiceSDK } from '../ServiceSDK';
import { services } from '../Services';
import { StubAwait } from '../Tasker';
import { toJson } from '../utils/Json';
import { getISOString, getTimeZone } from '../utils/SystemFacts';

export interface iBigDataMonitorService {
    doMonitor(tag: string, data: ReadonlyMap<string, string>): void;
}

const OPEN_TIMES = '_big_data_open_times';
/** So long may the gateway take to tell us our address. */
const PING_TIME = 1000;

/** Tells the maker's statistics that the program was opened, and whatever others have to tell. */
export class DefaultBigDataMonitorService implements iBigDataMonitorService, ScriptService {
    onServiceStart() {
        const { eventBus } = ServiceSDK;
        const opened = () => {
            eventBus.Off('INITIALIZED', opened);
            this.reportOpen(CountOpening());
        };
        eventBus.On('INITIALIZED', opened);
    }

    doMonitor(msg_tag: string, data: ReadonlyMap<string, string>) {
        const { device, pack } = services;
        AKLogger.doMonitor({
            client_time: host.clock.Now,
            app_key: pack.getAppKey(),
            device_id: device.getBwDeviceId(),
            msg_tag,
            data,
        });
    }

    private reportOpen(times: number) {
        let open = true;
        const report = () => {
            if (open) AKLogger.doMonitor(describeOpening(times));
            open = false;
        };
        const ping = new GatewayRequestInfo({ httpPath: 'ping' });
        services.gateway.distribute(ping).await(new StubAwait({ onSuccess: report, onError: report }));
        host.clock.After(PING_TIME, report);
    }
}

/** A count that is damaged begins anew, and is told as -1. */
function CountOpening() {
    const times = Number(SafeStore.Instance.Get(OPEN_TIMES) ?? 0) + 1;
    SafeStore.Instance.Set(OPEN_TIMES, String(times || 0));
    return times || -1;
}

function describeOpening(open_times: number) {
    const { device, pack, gateway } = services;
    const system = build?.system;
    return {
        msg_tag: 'client_open',
        tz: getTimeZone(),
        ip: gateway.getClientIp(),
        language: system?.languageCode,
        event_time: getISOString(),
        client_time: host.clock.Now,
        device_os: system?.os,
        device_os_version: system?.osVersion,
        device_id: device.getBwDeviceId(),
        device_id_type: device.getDeviceIdType(),
        install_type: open_times === 1,
        app_key: pack.getAppKey(),
        sdk_version: pack.getSdkVersion(),
        engine_type: system?.engineType,
        engine_version: system?.engineVersion,
        reserve: toJson({
            open_times,
            platform: system?.platform,
            browser_type: system?.browserType,
            browser_version: system?.browserVersion,
        }),
    };
}
