import { readFileSync } from 'node:fs';
import { createServer } from 'vite';
import { afterAll, expect, test } from 'vitest';
import { Hang, OpenBrowser } from '../../tools/browser';

const server = await createServer({ configFile: false, logLevel: 'error', server: { host: '127.0.0.1', port: 0 } });
await server.listen();
const browser = await OpenBrowser();
afterAll(async () => {
    await browser.close();
    await server.close();
});

test('a page gives files away as downloads, and reads what the player has chosen', async () => {
    const page = await browser.newPage();
    page.setDefaultTimeout(Hang);
    await page.route('**/blank', (route) => route.fulfill({ contentType: 'text/html', body: '<button>open</button>' }));
    await page.goto(`${server.resolvedUrls?.local[0]}blank`);
    const content = `
        import { WebBrowserFileSystem } from '/src/browser/WebBrowserFileSystem.ts';
        const files = new WebBrowserFileSystem();
        const chosen = [];
        const take = async (file) => chosen.push(await file.text());
        document.querySelector('button').onclick = () => files.OpenLocalFile('.json', take);
        Object.assign(window, { files, chosen });`;
    await page.addScriptTag({ type: 'module', content });
    await page.waitForFunction('window.files');

    const download = page.waitForEvent('download');
    await page.evaluate('files.Write("7.json", "存档")');
    const saved = await download;
    expect([saved.suggestedFilename(), readFileSync(await saved.path(), 'utf8')]).toEqual(['7.json', '存档']);

    for (let times = 1; times < 3; times++) {
        const chooser = page.waitForEvent('filechooser');
        await page.click('button');
        await (await chooser).setFiles({ name: '7.json', mimeType: 'text/plain', buffer: Buffer.from('灯') });
        await page.waitForFunction(`chosen.length === ${times}`);
    }
    expect(await page.evaluate('[...chosen, document.querySelectorAll("#file_input").length]')).toEqual([
        '灯',
        '灯',
        1,
    ]);
    await expect(page.evaluate('files.Read("7.json")')).rejects.toThrow('Method not implemented.');
});
