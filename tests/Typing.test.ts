import { afterAll, beforeAll, expect, test } from 'vitest';
import { BuildPanelPage } from './BuildPage';
import { BrowserHands } from './player/BrowserHands';

let forget: () => void;

beforeAll(async () => {
    forget = await BuildPanelPage('typing');
});

afterAll(() => forget?.());

test('a field of the browser lies over the drawn one while the player types', async () => {
    const { hands, player } = await BrowserHands.Start({ query: '&drawing=Gallery/Texts' });
    await player.Tap('Words');
    const input = hands.page.locator('input');
    const { x = 0, y = 0, width = 0, height = 0 } = (await input.boundingBox()) ?? {};
    const { at } = await hands.LookFor('Words');
    const middle = await hands.page.evaluate((place) => onlooker.ToPage(place), at ?? { x: 0, y: 0 });

    expect([x + width / 2, y + height / 2].map(Math.round)).toEqual([middle.x, middle.y].map(Math.round));
    await input.pressSequentially('晚上 8点');
    await player.Tap('PlainNext');
    await player.Read('晚上 8点');
    expect(await input.count()).toBe(0);
    await player.Type('Words', '11235');
    await player.Read('11235');
    expect(hands.errors).toEqual([]);
    await player.Close();
});

test('a field that the keyboard of a phone would cover is lifted above it, and comes down again', async () => {
    const { hands, player } = await BrowserHands.Start({ query: '&drawing=Gallery/Texts' });
    await player.Tap('Words');
    const input = hands.page.locator('input');
    const top = async () => (await hands.page.locator('#game').boundingBox())?.y ?? 0;
    const field = await input.boundingBox();
    const seen = Math.round(field?.y ?? 0);
    await hands.page.evaluate((height) => {
        Object.defineProperty(visualViewport, 'height', { value: height });
        visualViewport?.dispatchEvent(new Event('resize'));
    }, seen);
    const lifted = await input.boundingBox();
    expect((lifted?.y ?? 0) + (lifted?.height ?? 0)).toBeLessThanOrEqual(seen);
    expect(await top()).toBeLessThan(0);
    await hands.page.keyboard.press('Enter');
    expect(await top()).toBe(0);
    await player.Close();
});
