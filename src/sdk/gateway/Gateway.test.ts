/*
 * Plays one gateway session over a network that stays silent until the test answers, which lets it
 * fix the order of the replies. It covers the race between hosts, the headers of a request, and
 * the search for another host after a failure.
 */
import { expect, test } from 'vitest';
import { Outcome } from '../../../tests/Outcome';
import { StartEngine } from '../../engine/Engine';
import type { HttpRequest } from '../../engine/Host';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { exploreServices } from '../NativeLaunch';
import { services } from '../Services';
import { GatewayRequestInfo } from './GatewayRequests';

/** A network on which the test says who answers next; the last of several requests to the same address counts. */
const waiting = new Map<string, { request: HttpRequest; answer: (isWell: boolean) => void }>();
const host = new HeadlessHost();
host.http.Send = (request, done) => {
    const answer = (isWell: boolean) => {
        // Removed before `done` runs: `done` may send the next request to the same address at
        // once, and a later delete would drop that one.
        waiting.delete(request.url);
        if (isWell) done(null, { status: 200, headers: {}, text: '{}' });
        else done(new Error('timeout'), null);
    };
    waiting.set(request.url, { request, answer });
    return { Abort() {} };
};
const asked = () => [...waiting.keys()];
const answer = (url: string, isWell = true) => waiting.get(url)?.answer(isWell);

test('the first host to answer is chosen until it fails, whatever the others say later', async () => {
    StartEngine(host);
    const hostList = [{ default_host: 'slow.test', default_port: 1 }, { default_host: 'fast.test:2' }];
    const routeList = [{ protocol: 'DCDN', hostList: [{ default_host: 'far.test:3' }] }, { hostList }];
    const modules = { builtin: { gateway_config: [{ routeList }], is_event_payload_header: true } };
    const service = { builtin: ['iDeviceService', 'iPackageService', 'iGatewayService'] };
    exploreServices(JSON.stringify({ modules, service }));
    const { device, gateway, pack } = services;

    const started = Outcome(gateway.init());
    // `slow.test` takes its port from `default_port`, `fast.test:2` brings its own, and `far.test`
    // is left out because its route is `DCDN`.
    expect(asked()).toEqual(['https://slow.test:1/ping', 'https://fast.test:2/ping']);
    answer('https://fast.test:2/ping');
    answer('https://slow.test:1/ping');
    await started;

    // Two ids are offered, and the header below must still carry the first.
    for (const id of ['first', 'second']) device.tryUseExternalDeviceId(id);
    pack.setEventPayload(new Map([['guild', 'owls']]));
    const header = { 'Api-Gateway-Path': 'own', 'App-Id': 'own' };
    const lost = Outcome(gateway.distribute(new GatewayRequestInfo({ httpPath: '/a', servicePath: 'b', header })));
    expect(waiting.get('https://fast.test:2/a')?.request.headers).toMatchObject({
        'Api-Gateway-Path': 'own',
        'App-Id': '',
        'sdk-device-id': 'first',
        'Event-Payload': expect.stringContaining('"guild":"owls"'),
    });
    answer('https://fast.test:2/a', false);
    await expect(lost).rejects.toMatchObject({ code: '904003' });

    const moved = Outcome(gateway.distribute(new GatewayRequestInfo({ httpPath: 'a' })));
    // The lost request cleared the chosen host, so both are pinged again. One failure out of two
    // does not end the race, and `slow.test` gets the request.
    answer('https://fast.test:2/ping', false);
    answer('https://slow.test:1/ping');
    answer('https://slow.test:1/a');
    expect(await moved).toEqual({ body: '{}' });
});
