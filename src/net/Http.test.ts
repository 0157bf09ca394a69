import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Illness, Servers } from '../../tests/outside/Servers';
import { FetchHttp } from '../browser/FetchHttp';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { ForgetSingletons } from '../core/Singleton';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { HTTP_POST } from './Http';

const servers = new Servers();
let address: string;
beforeAll(async () => {
    address = await servers.Start();
});
afterAll(() => servers.Stop());

beforeEach(() => {
    ForgetSingletons();
    StartEngine(Object.assign(new HeadlessHost(), { http: new FetchHttp() }));
});

test.each<[Illness | 'well', string]>([
    ['well', '{"code":0,"info":""}'],
    ['code 7', '{"code":7,"info":"closed"}'],
    ['no JSON', '<html>'],
    ['status 500', 'HTTP 500'],
    ['status 204', 'HTTP 204'],
    ['silent', 'timed out'],
    ['refuses', 'TypeError'],
    ['breaks off', 'TypeError'],
])('a request to a server that is %s ends once', async (illness, end) => {
    const told: string[] = [];
    const { Instance: bus } = FrameworkEventSingle;
    bus.On(FrameworkEventDefine.HTTP_REQUEST, null, ({ url }) => told.push(`${url} begins`));
    bus.On(FrameworkEventDefine.HTTP_RESPONSE, null, ({ url }) => told.push(`${url} ends`));
    const url = `${address}/game/queue/up`;
    servers.ill.clear();
    if (illness !== 'well') servers.ill.set('/game/queue/up', illness);
    const result = await new Promise((done) => {
        HTTP_POST(url, '{}', { timeout: illness === 'silent' ? 200 : 0 }).On((reply) =>
            done(reply.Result?.text ?? reply.Error?.message),
        );
    });
    expect(result).toContain(end);
    expect(told).toEqual([`${url} begins`, `${url} ends`]);
});
