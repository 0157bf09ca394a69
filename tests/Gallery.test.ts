import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { ReadComponents } from '../tools/drawing/Components';
import { cards, PlayCard } from './player/GalleryCards';
import { GalleryHands } from './player/GalleryHands';

const plays = Object.entries(cards).flatMap(([page, its]) => Object.keys(its).map((card) => [page, card] as const));

test.each(plays)('%s: %s', async (page, card) => {
    const player = await GalleryHands.Open(page);
    await PlayCard(player, card, cards[page]?.[card] ?? []);
});

test('each control of the kit stands on a card, and each card is played', () => {
    const drawn = Object.keys(cards).map((page) => readFileSync(`assets/Gallery/${page}.svg`, 'utf8'));
    const classes = new Set(
        drawn.flatMap((text) => [...text.matchAll(/ class="([^"]+)"/g)]).flatMap(([, names = '']) => names.split(' ')),
    );
    const kit = [...ReadComponents().values()].filter(
        ({ file, abstract }) => file.startsWith('src/widgets/') && !abstract,
    );
    expect(kit.map(({ name }) => name).filter((name) => !classes.has(name))).toEqual([]);
    const names = drawn.flatMap((text) =>
        [...text.matchAll(/ id="(\w+)Card" class="GalleryCard"/g)].map(([, name]) => name),
    );
    expect(names.sort()).toEqual(plays.map(([, card]) => card).sort());
});
