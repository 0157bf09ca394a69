import { Singleton } from '../../core/Singleton';

/** A record of anything, as JSON. */
export type LogRecord = Readonly<Record<string, unknown>>;

/** Takes what goes to the log servers: the SDK's own events, and whole records. */
export interface iLogService {
    event(type: string, id: string, extra: LogRecord): void;
    doMonitor(record: LogRecord): void;
}

const MAX_EARLY = 1000;

class Desk extends Singleton {
    static get Instance() {
        return Singleton.Of(Desk);
    }

    /** The last calls, until there is a service that sends them. */
    readonly early: ((service: iLogService) => void)[] = [];
    current: iLogService | null = null;
}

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
        const desk = Desk.Instance;
        if (desk.current) return;
        desk.current = service;
        for (const call of desk.early.splice(0)) call(service);
    }

    private static Tell(call: (service: iLogService) => void) {
        const { current, early } = Desk.Instance;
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
