import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MakeBridge } from '../desktop/MakeBridge';
import { Shell, type ShellWindow } from '../desktop/Shell';
import { BrowserHands } from './player/BrowserHands';
import { SaveAt } from './player/Saves';

let folder: string;
const window = { isOn: false, isClosed: false };
const frame: ShellWindow = {
    isFullScreen: () => window.isOn,
    setFullScreen: (isOn) => {
        window.isOn = isOn;
    },
    destroy: () => {
        window.isClosed = true;
    },
};
/** The save that is played was made by the player of the tests. */
const account = 'testBrowserUID';
const shell = () => new Shell(folder, frame, account, join(folder, 'page'));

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
    writeFileSync(join(folder, 'achievements.json'), '["ACHIEV');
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

test('the page sees its own folder and the game’s, and changes only its own', () => {
    const [own, page] = ['files', 'page'].map((name) => join(folder, name));
    mkdirSync(page);
    for (const file of [join(folder, 'secret'), join(page, 'index.html')]) writeFileSync(file, 'stays');
    const ask = (request: string, ...given: unknown[]) => shell().Answer(request, given).value;
    expect([ask('writablePath'), ask('WriteText', `${own}/a`, 'mine')]).toEqual([`${own}/`, true]);
    expect([ask('ReadText', `${own}/a`), ask('ReadText', `${page}/index.html`)]).toEqual(['mine', 'stays']);
    for (const path of [`${folder}/secret`, `${own}/../secret`, `${page}/index.html`]) {
        expect([ask('WriteText', path, 'theirs'), ask('RemoveFile', path)]).toEqual([false, false]);
        expect(ask('Rename', path, `${own}/b`)).toBe(false);
        expect(ask('Rename', `${own}/a`, path)).toBe(false);
    }
    for (const path of [`${folder}/secret`, `${own}/../secret`]) expect(ask('ReadText', path)).toBe('');
    expect([ask('List', folder, true), ask('List', `${own}/`, true)]).toEqual([[], [`${own}/a`]]);
});

/** Opens the desktop's page, whose bridge asks this shell. */
function Open() {
    return BrowserHands.Start({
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
}

test('a game closed by its window goes on, here and elsewhere', async () => {
    const { hands, player } = await Open();
    const close = async () => {
        window.isClosed = false;
        await hands.page.evaluate('closeByHand()');
        await vi.waitFor(async () => {
            await hands.Pass(0.1);
            expect(window.isClosed).toBe(true);
        }, 60_000);
    };
    /** The page has a device's store, and begins anew. */
    const sitDownAt = async (store: object) => {
        await hands.page.evaluate((texts) => {
            localStorage.clear();
            Object.assign(localStorage, texts);
        }, store);
        await player.Restart();
        await player.Continue();
    };
    await hands.Remember(await SaveAt('TakeCrank'));
    await player.Continue();
    await player.GoTo('C1Bedchamber_W1');
    await close();
    const desk: object = await hands.page.evaluate(() => ({ ...localStorage }));

    await sitDownAt({});
    await player.See('C1Bedchamber_W1');
    await player.GoTo('C1Bedchamber_W3');
    await close();

    // Of two good saves the later one counts.
    await sitDownAt(desk);
    await player.See('C1Bedchamber_W3');
    const cloud = join(folder, `cloud/${account}.arch`);
    const saved = readFileSync(cloud, 'utf8');
    // A cloud file that is cut or gone costs nobody the save on the device, and is whole again.
    for (const spoil of [() => writeFileSync(cloud, saved.slice(0, 99)), () => rmSync(cloud)]) {
        spoil();
        await player.Restart();
        await player.Continue();
        await player.See('C1Bedchamber_W3');
        expect(JSON.parse(readFileSync(cloud, 'utf8')).Info).toContain('C1Bedchamber_W3');
    }
    expect(hands.errors).toEqual([]);
    await hands.Close();
});
