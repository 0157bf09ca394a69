import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MakeBridge } from '../desktop/MakeBridge';
import { Shell } from '../desktop/Shell';
import { BrowserHands } from './BrowserHands';
import { SaveAt } from './Saves';

let folder: string;
const window = { isOn: false, isClosed: false };
const shell = () =>
    new Shell(folder, {
        isFullScreen: () => window.isOn,
        setFullScreen: (isOn) => {
            window.isOn = isOn;
        },
        destroy: () => {
            window.isClosed = true;
        },
    });

beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'shell-'));
    Object.assign(window, { isOn: false, isClosed: false });
});
afterEach(() => rmSync(folder, { recursive: true }));

test.each(['../out', '..', '.', '', 'a/b', 'a\\b', '.hidden', '/etc/passwd', 'a\0'])(
    'a file called "%s" is neither written, read nor deleted',
    (name) => {
        writeFileSync(join(folder, 'out'), 'stays');
        const { reason } = shell().Answer('saveTextToFile', [name, 'text']);
        expect(reason).toContain('not the name of a file');
        for (const request of ['readTextFromFile', 'deleteFile'])
            expect(shell().Answer(request, [name]).reason).toBeDefined();
        expect(readFileSync(join(folder, 'out'), 'utf8')).toBe('stays');
    },
);

test('what is stored outlives the shell; what is no request is refused', () => {
    const account = shell().Answer('getAccountId', []).value;
    expect(shell().Answer('getAccountId', []).value).toBe(account);
    shell().Answer('activateAchievement', ['ACHIEVEMENT_1']);
    shell().Answer('saveTextToFile', ['7.arch', '存档']);
    expect(shell().Answer('getAchievement', ['ACHIEVEMENT_1'])).toEqual({ value: true });
    expect(shell().Answer('getAchievement', ['ACHIEVEMENT_2'])).toEqual({ value: false });
    expect(shell().Answer('getFileCount', [])).toEqual({ value: 1 });
    expect(shell().Answer('getFileNameAndSize', [0])).toEqual({ value: { name: '7.arch', size: 6 } });
    expect(shell().Answer('readTextFromFile', ['7.arch'])).toEqual({ value: '存档' });
    for (const request of ['constructor', 'toString', 'nothing'])
        expect(shell().Answer(request, []).reason).toBe(`no request ${request}`);
});

test('a game closed by its window goes on from its cloud file on another device', { timeout: 120_000 }, async () => {
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    /** Opens the desktop's page, whose bridge asks this shell. */
    const open = async () => {
        const started = await BrowserHands.Start({
            prepare: async (page) => {
                await page.route('**/shell', async (route) => {
                    const [request, given] = route.request().postDataJSON();
                    await route.fulfill({ json: shell().Answer(request, given) });
                });
                await page.addInitScript(`(() => {
                    const ask = (...request) => {
                        const call = new XMLHttpRequest();
                        call.open('POST', '/shell', false);
                        call.send(JSON.stringify(request));
                        return JSON.parse(call.responseText);
                    };
                    const hear = (listener) => { window.closeByHand = listener; };
                    window.desktopBridge = (${MakeBridge})(ask, hear);
                })()`);
            },
        });
        return started;
    };
    // The save was made by the player of the tests.
    writeFileSync(join(folder, 'account.txt'), 'testBrowserUID');
    const first = await open();
    await first.hands.Remember(await SaveAt('TakeCrank'));
    await first.player.Tap('ContinueBtn');
    await first.player.See('CommonLeftRightView');
    await first.hands.page.evaluate('closeByHand()');
    await vi.waitFor(async () => {
        await first.hands.Pass(0.1);
        expect(window.isClosed).toBe(true);
    }, 20_000);
    expect(existsSync(join(folder, 'cloud/testBrowserUID.arch'))).toBe(true);
    expect(first.hands.errors).toEqual([]);
    await first.hands.Close();

    const second = await open();
    await second.player.Tap('ContinueBtn');
    await second.player.ExpectAt('CommonLeftRightView');
    await second.hands.Close();
});
