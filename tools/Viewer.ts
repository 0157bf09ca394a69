import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Browser, chromium, type Page } from 'playwright-core';
import { FindBrowser, Hang } from './browser';
import { AskedPath } from './Files';

export interface View {
    /** Parts that start hidden and shall be seen; "all" for every one. */
    on?: readonly string[];
    /** Parts that shall not be seen. */
    off?: readonly string[];
    /** A clip by itself, held at so many seconds. */
    clip?: string;
    seconds?: number;
    /** An SVG text to lay over the picture. */
    over?: string;
}

const fonts = 'node_modules/@expo-google-fonts/noto-sans-sc';
const files: Record<string, string> = {
    '/~regular.ttf': `${fonts}/400Regular/NotoSansSC_400Regular.ttf`,
    '/~bold.ttf': `${fonts}/700Bold/NotoSansSC_700Bold.ttf`,
};

const style = `
    @font-face { font-family: game; src: url(/~regular.ttf) }
    @font-face { font-family: game; font-weight: 700; src: url(/~bold.ttf) }
    svg, text { font-family: game }
    svg { background: #140c24 }`;

/** Shows drawings straight from their SVG files in a Chromium without a window. */
export class Viewer {
    /** Opened pages wait for their next picture: opening one takes as long as drawing it. */
    private readonly _idle: Page[] = [];

    private constructor(
        private readonly _browser: Browser,
        private readonly _server: Server,
        private readonly _scale: number,
    ) {}

    /** With a `scale` of 1, one unit of the design is one pixel. */
    static async Open(scale = 1) {
        const server = createServer((request, response) => {
            const path = AskedPath(request);
            try {
                const own = path.startsWith('/~build/') ? path.slice(2) : join('assets', path);
                const body = readFileSync(files[path] ?? own);
                response.setHeader('content-type', path.endsWith('.svg') ? 'image/svg+xml' : 'font/ttf');
                response.end(body);
            } catch {
                response.writeHead(404).end();
            }
        });
        await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
        // Without a graphics card, Chromium draws plain pages fastest when it does not imitate one.
        const browser = await chromium.launch({
            executablePath: FindBrowser(),
            args: ['--disable-gpu'],
            timeout: Hang,
        });
        return new Viewer(browser, server, scale);
    }

    /** A PNG of a drawing; `path` begins at the assets' root, or with "~build/". */
    async Picture(path: string, { on = [], off = [], clip = '', seconds = 0, over = '' }: View = {}) {
        const { port } = this._server.address() as AddressInfo;
        const page = this._idle.pop() ?? (await this._browser.newPage({ deviceScaleFactor: this._scale }));
        page.setDefaultTimeout(Hang);
        try {
            await page.goto(`http://127.0.0.1:${port}/${path}`);
            const size = await page.evaluate(prepare, { on, off, clip, time: seconds * 1000, over, style });
            await page.setViewportSize({ width: Math.round(size.width), height: Math.round(size.height) });
            // What a drawing borrows from other files may come after the page counts as loaded.
            if (size.borrows) await page.waitForLoadState('networkidle');
            return await page.screenshot();
        } finally {
            this._idle.push(page);
        }
    }

    /** Which part of two pictures differs so much that one sees it. */
    async Difference(one: Buffer, other: Buffer): Promise<number> {
        const page = await this._browser.newPage();
        try {
            return await page.evaluate(compare, [one.toString('base64'), other.toString('base64')]);
        } finally {
            await page.close();
        }
    }

    /** A PNG of a page whose pictures lie in `folder`. */
    async Page(html: string, folder: string) {
        const page = await this._browser.newPage({ viewport: { width: 1760, height: 400 } });
        try {
            const file = join(folder, `page-${process.pid}.html`);
            writeFileSync(file, html);
            await page.goto(pathToFileURL(file).href);
            rmSync(file);
            return await page.screenshot({ fullPage: true });
        } finally {
            await page.close();
        }
    }

    async Close() {
        await this._browser.close();
        this._server.close();
    }
}

/** Runs in the page, where what tsx adds to inner functions is missing: it has none. */
async function prepare(view: {
    on: readonly string[];
    off: readonly string[];
    clip: string;
    time: number;
    over: string;
    style: string;
}) {
    const root = document.documentElement as unknown as SVGSVGElement;
    for (const [name, text] of [
        ['style', view.style],
        ['g', view.over],
    ] as const) {
        const element = document.createElementNS('http://www.w3.org/2000/svg', name);
        element.innerHTML = text;
        root.append(element);
    }
    const all = view.on.includes('all');
    for (const part of root.querySelectorAll(all ? '[id][display="none"]' : '[id]')) {
        if (!all && !view.on.includes(part.id)) continue;
        // A portrait shows one expression at a time.
        if (root.classList.contains('Portrait')) {
            for (const other of part.parentElement?.children ?? []) if (other.id) other.setAttribute('display', 'none');
        }
        part.removeAttribute('display');
    }
    for (const part of view.off) root.querySelector(`[id="${part}"]`)?.setAttribute('display', 'none');
    if (view.clip) {
        // Alone: what runs by itself, a class in small letters, would show another moment.
        for (const name of [...root.classList]) if (/^[a-z]/.test(name)) root.classList.remove(name);
        root.classList.add(view.clip);
    }
    for (const animation of document.getAnimations()) {
        animation.pause();
        animation.currentTime = view.time;
    }
    await document.fonts.ready;
    const { width, height } = root.viewBox.baseVal;
    return { width, height, borrows: root.querySelector('use[href^="/"]') !== null };
}

/** Runs in the page. */
async function compare(pictures: string[]) {
    const pixels: Uint8ClampedArray[] = [];
    for (const picture of pictures) {
        const image = new Image();
        image.src = `data:image/png;base64,${picture}`;
        await image.decode();
        const context = new OffscreenCanvas(image.width, image.height).getContext('2d');
        context?.drawImage(image, 0, 0);
        pixels.push(context?.getImageData(0, 0, image.width, image.height).data ?? new Uint8ClampedArray());
    }
    const [one = new Uint8ClampedArray(), other = new Uint8ClampedArray()] = pixels;
    if (one.length !== other.length) return 1;
    let different = 0;
    for (let at = 0; at < one.length; at += 4) {
        if ([0, 1, 2].some((channel) => Math.abs((one[at + channel] ?? 0) - (other[at + channel] ?? 0)) > 24))
            different++;
    }
    return (different * 4) / one.length;
}
