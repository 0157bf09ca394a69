import { afterEach, expect, test } from 'vitest';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { PhoneChatConfigTableRepository } from '../src/data/tables/PhoneTables';
import { stage } from '../src/engine/Engine';
import { DesignWidth } from '../src/engine/Stage';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterTransitionType, ChapterType, EMusicGuidance } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PhoneDataMgr, PhoneState } from '../src/state/PhoneDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { NodeContext } from '../src/view/NodeContext';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import { UILabel } from '../src/widgets/texts/UILabel';
import { StartAfterChapter } from './player/BetweenChapters';
import type { Player } from './player/Play';
import { StartWithPhone } from './player/StartWithPhone';
import { Listen } from './player/Steps';
import { StartLate } from './player/Trouble';
import { BetweenChapters } from './walks/BetweenChapters';

let player: Player;
afterEach(() => player.Close());

/** In a room of that chapter, with the thief's message on the phone. */
async function startAtEndOf(chapter: ChapterType) {
    player = await StartWithPhone();
    await player.Tap('PhoneMainView/CloseBtn');
    AppDataMgr.Instance.CurrentChapter = chapter;
    PhoneDataMgr.Instance.NeedPopupHacker = true;
    await player.Wait(1.1);
    await player.Tap('PhoneBtn');
}

const { Chapter1, Chapter2, Chapter3, Chapter4, Chapter5 } = ChapterType;

test.each([
    [Chapter1, Chapter2, ChapterTransitionType.Chapter2, PhoneState.C1Transition, EMusicGuidance.FIRST],
    [Chapter2, Chapter3, ChapterTransitionType.Chapter3, PhoneState.C2Transition, EMusicGuidance.NONE],
    [Chapter3, Chapter4, ChapterTransitionType.Chapter4, PhoneState.C3Transition, EMusicGuidance.NONE],
    [Chapter4, Chapter5, ChapterTransitionType.Chapter5, PhoneState.Guide, EMusicGuidance.NONE],
    [Chapter5, Chapter5, ChapterTransitionType.None, PhoneState.Guide, EMusicGuidance.NONE],
])('the link at the end of chapter %i leads on to chapter %i', async (chapter, next, transition, phone, guidance) => {
    await startAtEndOf(chapter);
    await player.Tap('HackerPopupView/ViewBtn');
    await player.See('MusicGameView');
    const { CurrentChapter, CurrentTransitionType, MusicGameGuidance } = AppDataMgr.Instance;
    const { State, NeedPopupHacker } = PhoneDataMgr.Instance;
    expect([CurrentChapter, CurrentTransitionType, MusicGameGuidance, State, NeedPopupHacker]).toEqual([
        next,
        transition,
        guidance,
        phone,
        false,
    ]);
    expect(ItemDataMgr.Instance.Items).toEqual([]);
});

test('the thief’s words stay as long as the voice is heard, and come only once', async () => {
    await startAtEndOf(Chapter1);
    await player.Tap('HackerPopupView/ViewBtn');
    await player.Read('游戏这才刚刚开始。');
    // By now all has been written, but not yet said.
    await player.Wait(12.5);
    expect([await player.Sees('GuidanceNode'), AppDataMgr.Instance.MusicGameGuidance]).toEqual([
        true,
        EMusicGuidance.FIRST,
    ]);
    await player.Wait(2);
    expect([await player.Sees('GuidanceNode'), AppDataMgr.Instance.MusicGameGuidance]).toEqual([
        false,
        EMusicGuidance.NONE,
    ]);
});

test.each([
    [Chapter1, '11', PageKeys.PracticeRoom],
    [Chapter2, '22', PageKeys.DressingRoom],
])('who left the corridor after chapter %i when all was said goes on at once', async (chapter, story, room) => {
    player = await StartAfterChapter(chapter);
    StoryDataMgr.Instance.WatchStoryGroup(story);
    EventSingle.Instance.Dispatch(EventDefine.GOTO_NEXT_CHAPTER);
    await player.See('ChapterTransitionCorridorView', 15);
    await player.Wait(1);
    expect(AppDataMgr.Instance.UnLockPage).toContain(room);
    expect(await player.Sees('PhoneMainView')).toBe(false);
});

test('whenever the game is killed on the way, the player stands in one chapter or in the next', async () => {
    const places = new Set<string>();
    for (let moment = 0; moment < 1.6; moment += 0.2) {
        await startAtEndOf(Chapter1);
        await player.Tap('HackerPopupView/ViewBtn');
        await player.Wait(moment);
        await player.Restart();
        await player.Tap('ContinueBtn');
        while (await player.Sees('LoginView')) await player.Wait(0.1);
        const isNext = AppDataMgr.Instance.CurrentChapter === Chapter2;
        if (!isNext) await player.Tap('PhoneBtn');
        await player.See(isNext ? 'MusicGameView' : 'HackerPopupView');
        places.add(`${isNext} ${PhoneDataMgr.Instance.NeedPopupHacker} ${ItemDataMgr.Instance.Items.length > 0}`);
        await player.Close();
    }
    expect(places.size).toBe(2);
});

test('from the link over song, sticker, teaser and corridor to the next room', async () => {
    await startAtEndOf(Chapter1);
    await player.Tap('HackerPopupView/ViewBtn');
    await player.See('MusicGameView');
    await BetweenChapters.Sing.Do(player);
    await player.Read('第一章已结束');
    await BetweenChapters.TakeSticker.Do(player);
    await player.Read('安婕');
    expect(await player.Sees('PhoneMainView')).toBe(false);
    await player.See('ChapterTransitionCorridorView');
    await player.Wait(3);
    expect(await player.Sees('ChapterTransitionView')).toBe(false);
    await player.See('ChatRoomApplicationView');
    // Whoever comes back sees the teaser again, but not the offer.
    await player.Restart();
    await player.Tap('ContinueBtn');
    await player.See('ChapterTransitionView');
    await player.See('ChatRoomApplicationView', 15);
    await player.Wait(3);
    await BetweenChapters.HearNews.Do(player);
    await Listen(player);
    await BetweenChapters.HearNews.Do(player);
    await player.See('C2PracticeRoom_W1');
});

test('everybody has had their say before the thief’s stream gives way, also when most of them speak', async () => {
    player = await StartAfterChapter(Chapter3);
    new NodeContext().UI.OpenAsync(UIKeys.ChapterTransitionView);
    await player.See('ChapterTransitionView');
    const seen = new Set<string>();
    const corner = stage.Root.Find('SettingBtn')?.WorldBox.y;
    for (let look = 0; look < 110; look++) {
        await player.Wait(0.1);
        for (const node of stage.Root.Find('HorizontalDanmaku')?.Children ?? []) {
            const isWhole = node.Active && Math.abs(node.X) + node.Width / 2 <= DesignWidth / 2;
            if (isWhole) seen.add(`${node.GetComponent(UILabel)?.Text}`);
            // The buttons in the corner hide nobody.
            if (node.Active) expect(node.WorldBox.y + node.WorldBox.height).toBeLessThanOrEqual(corner ?? 0);
        }
    }
    expect(seen.size).toBe(
        PhoneChatConfigTableRepository.Instance.getChatsRange(ChapterTransitionType.Chapter4).length,
    );
});

test('whoever is called away while the sticker is on its way finds the page as they left it, and is led on', async () => {
    player = await StartLate('TakeSticker', 4);
    await player.Continue();
    await player.Tap('ShowAdBtn');
    await player.Kill();
    await player.Continue();
    for (let waited = 0; await player.Sees('ChapterAdView'); waited += 0.1) {
        expect(await player.Sees('ShowAdBtn')).toBe(false);
        if (waited > 20) player.Fail('nothing leads on');
        await player.Wait(0.1);
    }
    expect(await player.Sees('MusicGameView')).toBe(false);
});
