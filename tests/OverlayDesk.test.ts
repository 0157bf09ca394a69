import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { BuildPanelPage } from './BuildPage';
import { BrowserHands } from './player/BrowserHands';

let forget: () => void;
let visitor: Awaited<ReturnType<typeof BrowserHands.Start>>;

beforeAll(async () => {
    forget = await BuildPanelPage('overlays');
});
afterAll(() => forget?.());

beforeEach(async () => {
    visitor = await BrowserHands.Start({ query: '&overlays' });
    // By then everybody listens.
    await visitor.player.See('LoginView');
});
afterEach(() => visitor?.player.Close());

test('in a browser, a dialog that is asked for in the dark is answered by a click', async () => {
    const { hands, player } = visitor;
    await player.Tap('AskInFadeBtn');
    await player.Read('你怕黑吗？');
    await player.Tap('Alert/RightBtn');
    await player.Read('否');
    expect(hands.errors).toEqual([]);
});

test('in a browser, a click on an ad brings a sticker into the phone', async () => {
    const { hands, player } = visitor;
    await player.Tap('StickerBtn');
    // The sticker itself flies by; a slow machine may miss it, but not that it has arrived.
    await player.Read('收好了');
    expect(await player.Sees('CommonStickerView')).toBe(false);
    expect(hands.errors).toEqual([]);
});

test('in a browser, an account is typed, and the player reads why it does not get in', async () => {
    const { hands, player } = visitor;
    await player.Tap('Overlays/AccountBtn');
    await player.Type('AccountInput', '小夜');
    await player.Tap('WebBrowserLoginView/LoginBtn');
    await player.Read('账号登录失败(-1-用户登录请求失败)');
    expect(hands.errors).toEqual([]);
});
