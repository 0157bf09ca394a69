import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import { OrGiveUp } from './Command';

/** Milliseconds after which a browser or a page hangs, and is not just late on a busy machine. */
export const Hang = 120_000;

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];

/** A Chromium of this machine: the one in CHROMIUM, else the first on the PATH, else one that was downloaded here. */
function onThisMachine() {
    if (process.env.CHROMIUM) return process.env.CHROMIUM;
    const folders = (process.env.PATH ?? '').split(delimiter);
    const all = names.flatMap((name) => folders.map((folder) => join(folder, name)));
    return all.find(existsSync) ?? [chromium.executablePath()].find(existsSync);
}

function runs(command: string, ...words: string[]) {
    return spawnSync(command, words, { stdio: 'inherit' }).status === 0;
}

/** Installs one, and finds it. */
function install() {
    if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
        runs('apt-get', 'update', '-qq');
        if (runs('apt-get', 'install', '-y', '-qq', 'chromium')) return onThisMachine();
    }
    // Never tried on the machines where this was written: they reach no such download.
    runs('npx', 'playwright-core', 'install', 'chromium');
    return onThisMachine();
}

/** Finds a browser for tests and pictures, or installs one. */
export function FindBrowser() {
    const found = onThisMachine() ?? install();
    if (!found) throw new Error('No Chromium found: install one, or name its path in CHROMIUM.');
    return found;
}

/** `isShown`: in a window on this desktop. */
export async function OpenBrowser(isShown = false): Promise<Browser> {
    return chromium.launch({
        executablePath: FindBrowser(),
        headless: !isShown,
        timeout: Hang,
        args: [
            '--disable-quic',
            '--no-first-run',
            '--disable-background-networking',
            '--disable-component-update',
            '--disable-sync',
            '--use-gl=angle',
            '--use-angle=swiftshader',
            '--enable-unsafe-swiftshader',
            '--autoplay-policy=document-user-activation-required',
        ],
    });
}

// Before the tests, which would all install it at once.
if (process.argv[1]?.endsWith('browser.ts')) OrGiveUp(FindBrowser);
