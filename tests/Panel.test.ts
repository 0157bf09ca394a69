import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { BuildPanelPage } from './BuildPage';
import { BrowserHands } from './player/BrowserHands';
import type { Player } from './player/Play';

const released = process.env.PAGE ?? '';
let forget: () => void;
let hands: BrowserHands;
let player: Player;

beforeAll(async () => {
    forget = await BuildPanelPage('panel');
    ({ hands, player } = await BrowserHands.Start({ query: '&panel' }));
});

afterAll(async () => {
    await player?.Close();
    forget?.();
});

async function open(tab: string) {
    // The ball is at rest again.
    await player.Wait(2);
    await player.Tap('FloatingBall');
    await player.Tap(`CheatView/${tab}`);
}

test('one tap leads to any place of the story, and the game goes on from there', async () => {
    await player.See('LoginView');
    await open('StoryMenu');
    await player.Tap('TakeFirstKey');
    await player.GoTo('C1Bedchamber_W4');

    await open('GameMenu');
    await player.Tap('Chapter1Btn');
    await player.Read('这不是我的房间');

    await open('GameMenu');
    await player.Tap('MusicGameToggle');
    await player.Tap('Chapter2Btn');
    await player.Tap('ShowAdBtn');
    await player.See('ChapterTransitionView');
    expect(hands.errors).toEqual([]);
});

test('a released game has nothing of the panel, and nothing of the gallery', () => {
    const files = readdirSync(released, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
    const paths = files.map((file) => join(file.parentPath, file.name));
    const code = paths.filter((path) => path.endsWith('.js')).map((path) => readFileSync(path, 'utf8'));
    expect(paths.filter((path) => /Cheat|Gallery/.test(path))).toEqual([]);
    expect(code.some((text) => /CheatMenuApp|CheatProgress\b|GalleryCard|UIJoystick/.test(text))).toBe(false);
});
