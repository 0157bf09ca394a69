/** A record of anything, as JSON. */
export type LogRecord = Readonly<Record<string, unknown>>;

/** Takes what goes to the log servers: the SDK's own events, and whole records. */
export interface iLogService {
    event(type: string, id: string, extra: LogRecord): void;
    doMonitor(record: LogRecord): void;
}

/** Keeps the last calls until there is a service that sends them. */
const early: ((service: iLogService) => void)[] = [];
const MAX_EARLY = 1000;
let current: iLogService | null = null;

/** Where every part of the SDK reports its steps. On phones nobody takes them. */
export class AKLogger {
    static event(type: string, id: string, extra: LogRecord) {
        AKLogger.Tell((service) => service.event(type, id, extra));
    }

    static doMonitor(record: LogRecord) {
        AKLogger.Tell((service) => service.doMonitor(record));
    }

    /** The first service gets everything that was said before it came; later ones nothing. */
    static replaceLogService(service: iLogService) {
        if (current) return;
        current = service;
        for (const call of early.splice(0)) call(service);
    }

    private static Tell(call: (service: iLogService) => void) {
        if (current) return call(current);
        if (early.length === MAX_EARLY) early.shift();
        early.push(call);
    }
}

/** The traffic with the gateway. Whoever calls has taken the credentials out. */
export const NetLog = {
    connectLog: (extra: LogRecord) => AKLogger.event('MiNiGameNetLog', 'connectLog', extra),
    distributeLog: (extra: LogRecord) => AKLogger.event('MiNiGameNetLog', 'distributeLog', extra),
};
