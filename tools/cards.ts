import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { BuildPanelPage } from '../tests/BuildPage';
import { BrowserHands } from '../tests/player/BrowserHands';
import { cards, PlayCard } from '../tests/player/GalleryCards';
import { OneOf } from './Command';
import { Print } from './Print';

/**
 * Shows what the kit's controls can look like: plays the cards of the gallery in a browser, and lays the pictures of
 * each state side by side. `npm run cards Locks` does one page.
 */
const folder = 'build/cards';
const wanted = process.argv.slice(2).map((name) => OneOf(name, Object.keys(cards), 'page'));
/** Half of a card. */
const [Wide, High] = [162, 121];

process.once('exit', await BuildPanelPage('cards'));
mkdirSync(folder, { recursive: true });
for (const [page, plays] of Object.entries(cards)) {
    if (wanted.length && !wanted.includes(page)) continue;
    const { hands, player } = await BrowserHands.Start({
        query: `&drawing=Gallery/${page}`,
        width: 1120,
        height: 504,
    });
    await player.See(`${Object.keys(plays)[0]}Card`);
    // What has just come is drawn with the next frame.
    await player.Wait(0);
    const drawing = readFileSync(`assets/Gallery/${page}.svg`, 'utf8');
    const rows: string[] = [];
    for (const [card, steps] of Object.entries(plays)) {
        const [, x, y] = new RegExp(`id="${card}Card"[^>]*translate\\((\\S+) (\\S+)\\)`).exec(drawing) ?? [];
        const corner = { x: Number(x) - Wide, y: High - Number(y) };
        const from = await hands.page.evaluate((place) => onlooker.ToPage(place), corner);
        const to = await hands.page.evaluate((place) => onlooker.ToPage(place), {
            x: corner.x + 2 * Wide,
            y: corner.y - 2 * High,
        });
        const clip = { ...from, width: to.x - from.x, height: to.y - from.y };
        const pictures: Buffer[] = [];
        const look = async () => {
            const picture = await hands.Photograph({ clip });
            if (!pictures.at(-1)?.equals(picture)) pictures.push(picture);
        };
        await look();
        await PlayCard(player, card, steps, look);
        const images = pictures.map((picture, state) => {
            const name = `${page}-${card}-${state}.png`;
            writeFileSync(join(folder, name), picture);
            return `<img src="${name}">`;
        });
        rows.push(`<p>${images.join('')}</p>`);
        Print(`${page} ${card}: ${pictures.length}`);
    }
    const sheet = join(folder, `${page}.html`);
    writeFileSync(
        sheet,
        `<!doctype html><meta charset="utf-8"><body style="background: #140c24; column-width: 660px">${rows.join('\n')}`,
    );
    await hands.page.setViewportSize({ width: 1600, height: 400 });
    await hands.page.goto(pathToFileURL(resolve(sheet)).href);
    await hands.page.screenshot({ path: join(folder, `${page}.png`), fullPage: true });
    if (hands.errors.length) Print(hands.errors.join('\n'));
    await player.Close();
}
process.exit();
