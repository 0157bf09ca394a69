import { host } from '../engine/Engine';
import { EventDefine } from './events/EventDefine';
import { EventSingle } from './events/EventSingle';
import { ToError } from './ToError';

export enum LogLevel {
    Debug = 'Debug',
    Warn = 'Warn',
    Error = 'Error',
    Info = 'Info',
    Event = 'Event',
    Exception = 'Exception',
}

/** Which levels leave a trace; the others cost nothing but their call. */
const enabled: Readonly<Record<LogLevel, boolean>> = {
    Debug: false,
    Warn: false,
    Error: true,
    Info: true,
    Event: true,
    Exception: true,
};

/**
 * Everything the game has to say about itself. A line goes to the console and, as `LOG_UPLOAD`,
 * to whoever keeps logs for the platform.
 */
export class Log {
    static Debug(message: unknown, ...args: unknown[]) {
        Write(LogLevel.Debug, message, args);
    }

    static Warning(message: unknown, ...args: unknown[]) {
        Write(LogLevel.Warn, message, args);
    }

    static Error(message: unknown, ...args: unknown[]) {
        Write(LogLevel.Error, message, args);
    }

    static Info(message: unknown, ...args: unknown[]) {
        Write(LogLevel.Info, message, args);
    }

    static Exception(message: unknown, ...args: unknown[]) {
        Write(LogLevel.Exception, message, args);
    }

    /** A record for statistics: something of a kind happened to something. */
    static Event(type: string, id: string, info: ReadonlyMap<string, string>) {
        if (!enabled.Event) return;
        const entries = [...info].map(([key, value]) => `${key}: ${value} `).join('');
        Print(LogLevel.Event, `[${LocalTime(host.clock.Now)}][Event][${type}][${id}]>> Info:{ ${entries}}`);
    }
}

/** Logs what was caught while doing `tag`. */
export function LogError(tag: string, error: unknown) {
    Log.Error(DescribeError(tag, error));
}

/** As `LogError`, for what should never have happened. */
export function LogException(tag: string, error: unknown) {
    Log.Exception(DescribeError(tag, error));
}

function DescribeError(tag: string, error: unknown) {
    const { name, message, stack } = ToError(error);
    return `【${tag}】 ${name} message: ${message},stack : ${stack}`;
}

function Write(level: LogLevel, message: unknown, args: readonly unknown[]) {
    if (!enabled[level]) return;
    const text = [message, ...args].map(ToText).join(' ');
    Print(level, `[${LocalTime(host.clock.Now)}][${level}]>>${text}`);
}

function Print(level: LogLevel, line: string) {
    if (level === LogLevel.Error || level === LogLevel.Exception) console.error(line);
    else if (level === LogLevel.Warn) console.warn(line);
    else if (level === LogLevel.Info) console.info(line);
    else console.log(line);
    if (level !== LogLevel.Debug) EventSingle.Instance.Dispatch(EventDefine.LOG_UPLOAD, line, level);
}

function ToText(value: unknown) {
    if (value === undefined || typeof value === 'function') return '';
    if (typeof value !== 'object') return String(value);
    // As JSON an error would be an empty record.
    if (value instanceof Error) return String(value);
    try {
        return JSON.stringify(value).replace('[', '').replace(']', '');
    } catch {
        return String(value);
    }
}

/** Only month and day are padded: 2024-03-05 9:7:3:45. */
function LocalTime(ms: number) {
    const date = new Date(ms);
    const month = String(date.getMonth() + 1).padStart(2, '0');
    const day = String(date.getDate()).padStart(2, '0');
    const time = [date.getHours(), date.getMinutes(), date.getSeconds(), date.getMilliseconds()].join(':');
    return `${date.getFullYear()}-${month}-${day} ${time}`;
}
