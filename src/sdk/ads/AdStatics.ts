/*
 * Turns the steps in the life of an ad into records for the log service. The methods add the time
 * and the description of the place, and hand the result to one function that sends it under a
 * common event name. Nothing is stored here, so callers must pass in the start times they
 * remembered.
 */
import { host } from '../../engine/Engine';
import { AKLogger, type LogRecord } from '../log/AKLogger';
import type { AdConfig, AdLoadResult } from './AdTypes';

/** The statistics count in whole seconds. */
export function AdTime() {
    // Still in milliseconds, but rounded down to a full second: 12,345 becomes 12,000.
    return Math.floor(host.clock.Now / 1000) * 1000;
}

/** Tells the statistics what becomes of the ads. `count` is how many of them a group shall still show. */
export const adStatics = {
    logStartPreload(count: number, isPersonalized: boolean) {
        Tell('ad_start_preload', { startTime: AdTime(), count, isPersonalized, netType: '' });
    },

    logAdCache(startTime: number, config: AdConfig, { flag, code, msg }: AdLoadResult) {
        const outcome = { netType: '', isSuccess: flag, errCode: code, errMsg: msg };
        Tell('ad_cache', { startTime, endTime: AdTime(), ...Place(config), ...outcome });
    },

    // `cacheTime` is when the search for the ad began, which may be several retries before it had
    // loaded.
    logAdCheckExpired(cacheTime: number, config: AdConfig) {
        Tell('ad_check_expired', { cacheTime, expiredTime: AdTime(), ...Place(config) });
    },

    logAdNoCached(count: number) {
        Tell('ad_no_cached', { time: AdTime(), count });
    },

    logAdShowStart(startTime: number, count: number, config: AdConfig, ref: string) {
        Tell('ad_show_start', { startTime, count, ...Place(config), ref });
    },

    /** Without an error it was a success. */
    logAdShowResult(startTime: number, count: number, config: AdConfig, ref: string, error?: Error) {
        // The stack stands for the error, and an empty text marks a success.
        const outcome = { isSuccess: !error, error: error?.stack ?? '' };
        Tell('ad_show_result', { startTime, endTime: AdTime(), count, ...Place(config), ref, ...outcome });
    },
};

/**
 * The records call the placement `placeId`; the other fields keep their names.
 */
function Place({ group, type, platform, placement }: AdConfig) {
    return { group, type, platform, placeId: placement };
}

function Tell(step: string, payload: LogRecord) {
    AKLogger.event('znq-sdk-ad', step, payload);
}
