import { ImplType, ServiceType } from '../Kinds';
import type { LogRecord } from '../log/AKLogger';
import { serviceManager } from '../ServiceManager';
import { toJson } from '../utils/Json';

/** Tells the statistics who somebody is to an outside platform, where a build has statistics. */
export function reportClientEvent(event_name: string, payload: LogRecord) {
    if (!serviceManager.getServiceInstances(ServiceType.BigDataMonitorService).length) return;
    const event = new Map(Object.entries({ event_name, event_payload: toJson(payload) }));
    serviceManager.getService(ServiceType.BigDataMonitorService, ImplType.Default).doMonitor('client_sdk_event', event);
}
