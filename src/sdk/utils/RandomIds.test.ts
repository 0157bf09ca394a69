import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { nativeLaunch } from '../NativeLaunch';
import { StubAwait } from '../Tasker';
import { GatherChance, uuid } from './RandomIds';

const noServices = JSON.stringify({ cfg: { 0: { 0: '{"modules":{},"service":{}}' } } });

beforeEach(() => {
    StartEngine(new HeadlessHost());
    vi.stubGlobal('crypto', undefined);
});
afterEach(() => vi.unstubAllGlobals());

test('WeChat gives its chance before any service can make an id', () => {
    let answer = (_: { randomValues: ArrayBuffer }) => {};
    const getRandomValues = ({ success }: { success: typeof answer }) => {
        answer = success;
    };
    vi.stubGlobal('wx', { getUserCryptoManager: () => ({ getRandomValues }) });
    const ids: string[] = [];
    nativeLaunch(noServices).await(new StubAwait({ onSuccess: () => ids.push(uuid()) }));
    expect(ids).toEqual([]);
    answer({ randomValues: new Uint8Array(256).fill(7).buffer });
    expect(ids).toEqual(['07070707-0707-4707-8707-070707070707']);
});

test('without any chance, devices with the same dice still get ids of their own', () => {
    const ids = [0, 1].map((millisecond) => {
        StartEngine(new HeadlessHost(undefined, undefined, millisecond));
        GatherChance();
        return uuid();
    });
    expect(new Set(ids).size).toBe(2);
});
