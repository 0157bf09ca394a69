import { host } from '../../engine/Engine';

export enum Level {
    VERBOSE = 0,
    DEBUG = 1,
    WARN = 2,
    ERROR = 3,
}

let lowest: Level | null = null;

/** Nothing is said until somebody asks for it. */
export function SetLoggerEnable(enabled: boolean, level = Level.VERBOSE) {
    lowest = enabled ? level : null;
}

/** What the SDK tells developers, on the console. Credentials never pass here. */
export const logger = {
    v: (...values: unknown[]) => Write(Level.VERBOSE, values),
    d: (...values: unknown[]) => Write(Level.DEBUG, values),
    w: (...values: unknown[]) => Write(Level.WARN, values),
    e: (...values: unknown[]) => Write(Level.ERROR, values),
};

function Write(level: Level, values: readonly unknown[]) {
    if (lowest === null || level < lowest) return;
    const now = new Date(host.clock.Now);
    const local = new Date(now.getTime() - now.getTimezoneOffset() * 60_000).toISOString();
    console.log(`[${local.slice(0, -1).replace('T', ' ')} ${Level[level][0]}/ZNQ-SDK]:`, ...values);
}
