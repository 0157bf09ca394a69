import { expect, test } from 'vitest';
import { Items } from '#names';
import { C4 } from '../src/chapters/chapter4/C4';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import type { UIKey } from '../src/view/UIKey';
import { UIKeys } from '../src/view/UIKeys';
import { StartIn } from './player/StartIn';
import { Listen } from './player/Steps';
import { SortLamps, Studio4 } from './walks/Studio4';

const told = ['29_1', '29_2'];
const fillers = ['SoftLightUmbrella', 'FakeBouquet', 'RoundBalloon', 'Veil'] as const;

/** At a wall of the studio, when the chapter has begun. */
function start(wall: UIKey, past?: () => void) {
    const begin = () => {
        C4.Add('HAS_WATCH_CHAPTER_TITLE');
        past?.();
    };
    return StartIn(ChapterType.Chapter4, PageKeys.C4Studio, { wall, told, past: begin });
}

test('the studio, as its hints tell it', async () => {
    const player = await StartIn(ChapterType.Chapter4, PageKeys.C4Studio);
    await player.See('DialogueView');
    await Listen(player);
    await player.See('C4Studio_W2Screen');
    await Listen(player);
    expect(C4.Target).toBe('BuildStandIn');
    for (const name of [
        'TakeBouquetAndUmbrella',
        'OpenAlbum',
        'OpenStudioClock',
        'TakeBalloon',
        'OpenProjector',
        'OpenBlackBox',
        'InflateBalloon',
        'JoinPliers',
        'TakeVeil',
        'BuildStandIn',
    ] as const) {
        const rule = Studio4[name];
        expect([name, await player.AskHint()]).toEqual([name, rule.hint]);
        await player.PutAway();
        await rule.Do(player);
    }
    await Listen(player);
    await player.See('C4LingRoom_W1');
    expect(AppDataMgr.Instance.Page).toBe(PageKeys.C4LingRoom);
    await player.Close();
});

test.each([
    ['C4Studio_W2', 'BlackBoxBtn', ['PumpBtn', 'C4Studio_W2BlackBox/PliersBtn']],
    ['C4Studio_W2', 'ProjectorBtn', ['CardBtn1', 'CardBtn2', 'CardBtn3', 'CardBoxBtn']],
    ['C4Studio_W2', 'ScreenBtn', ['BKFTipBtn', 'ClockTipBtn', 'NextBtn']],
    ['C4Studio_W1', 'BoxBtn', ['BalloonBtn']],
] as const)('on %s, what is behind %s cannot be touched while it is shut', async (wall, cover, things) => {
    const player = await start(UIKeys[wall]);
    await player.Tap(cover);
    await player.Wait(0.5);
    for (const thing of things) expect([thing, await player.CanTap(thing)]).toEqual([thing, false]);
    await player.Close();
});

test('the key of the clock lies under the moon until it is time, and then the box stays shut', async () => {
    const player = await start(UIKeys.C4Studio_W2);
    await player.Tap('PropsBoxBtn');
    await player.Tap('C4Studio_W2Clock/KeyBtn');
    expect(C4.Picked('BalloonBoxKey')).toBe(false);
    // Turned away and back: what counts is where the hands are left.
    await player.Drag('MinuteHand', { x: 126, y: 126 });
    await player.Wait(1);
    expect(C4.Has('SRUDIO_W2_CLOCK_UNLOCKED')).toBe(false);
    const { StudioClockHour, StudioClockMinute } = C4.Progress;
    await player.Kill();
    await player.Continue();
    expect([C4.Progress.StudioClockHour, C4.Progress.StudioClockMinute]).toEqual([StudioClockHour, StudioClockMinute]);
    await Studio4.OpenStudioClock.Do(player);
    await player.PutAway();
    await player.Tap('PropsBoxBtn');
    expect(await player.Sees('C4Studio_W2Clock')).toBe(false);
    await player.Close();
});

test('a filter comes back out of the projector, and its film is read on the curtain of its colour alone', async () => {
    const player = await start(UIKeys.C4Studio_W2, () => C4.Add('STUDIO_W2_PROJECTOR_UNLOCKED'));
    await player.Tap('ProjectorBtn');
    await player.Take('CardBtn3');
    await player.Tap('SwitchBtn');
    await player.Use('ITEM_92', 'CardBoxBtn');
    expect(await player.Holds('ITEM_92')).toBe(false);
    await player.Tap('SwitchBtn');
    await player.GoTo('C4Studio_W1');
    const films: boolean[] = [];
    for (let cloth = 0; cloth < 3; cloth++) {
        films.push(await player.Sees('FilmPurple'));
        await player.Tap('ZipperBtn');
        await player.Wait(0.5);
    }
    expect(films).toEqual([false, false, true]);
    await player.GoTo('C4Studio_W2');
    await player.Tap('ProjectorBtn');
    await player.Tap('SwitchBtn');
    await player.Take('CardBoxBtn');
    expect([await player.Holds('ITEM_92'), C4.Progress.ProjectorCardItem]).toEqual([true, 0]);
    await player.Close();
});

test('whoever goes on sliding lamps at once has the umbrella free; whoever leaves at once has not', async () => {
    const player = await start(UIKeys.C4Studio_W1);
    for (const isLeaving of [true, false]) {
        await player.Tap('LockBtn');
        await SortLamps(player);
        await player.Tap(isLeaving ? 'BackBtn' : 'Key1');
        await player.Wait(1);
        expect(C4.Has('STUDIO_W1_LIGHT_UNLOCKED')).toBe(!isLeaving);
    }
    await player.Close();
});

test('a piece of the photo that is laid on another changes places with it', async () => {
    const player = await start(UIKeys.C4Studio_W2);
    await player.Tap('PicBtn');
    await player.Drag('Magnet9', { x: 20, y: 0 });
    const places = () => C4.Progress.Pictures.map((place) => place.map(Math.round).join());
    const before = places();
    await player.Drag('Magnet8', 'Magnet9');
    expect(places()).toEqual(before.with(7, before[8] ?? '').with(8, before[7] ?? ''));
    await player.Close();
});

test('a wrong order of the album’s signs is forgotten', async () => {
    const player = await start(UIKeys.C4Studio_W2);
    await player.Tap('ScreenBtn');
    await player.Tap('AlbumBtn');
    for (const sign of ['Dot', 'Square', 'Rhombus']) await player.Tap(sign);
    await player.Wait(1);
    expect(await player.Sees('DotOn')).toBe(false);
    for (const sign of ['Rhombus', 'Dot', 'Square']) await player.Tap(sign);
    await player.See('AlbumNode');
    // The strip is pushed, too, and a push is no tap on the photo.
    for (let page = 1; page < 5; page++) await player.Drag('AlbumView', { x: -300, y: 0 });
    expect(C4.Progress.AlbumIndex).toBe(4);
    await player.Read('我早该想到的');
    await player.Close();
});

test('once begun, the pump fills the balloon by itself', async () => {
    const player = await start(UIKeys.C4Studio_W2, () => {
        C4.Add('STUDIO_W2_BLACK_BOX_UNLOCKED');
        ItemDataMgr.Instance.Add(Items.FlatBalloon);
    });
    await player.Tap('BlackBoxBtn');
    await player.Use('ITEM_85', 'PumpBtn');
    await player.Wait(0.8);
    expect(C4.Picked('RoundBalloon')).toBe(false);
    await player.Wait(0.2);
    expect(C4.Picked('RoundBalloon')).toBe(true);
    await player.Close();
});

test('when the girl who is missing smiles from the picture, no balloon looks over her shoulder', async () => {
    const player = await start(UIKeys.C4Studio_W2, () => {
        for (const thing of fillers) ItemDataMgr.Instance.Add(Items[thing]);
    });
    await player.Tap('ScreenBtn');
    for (const thing of ['ITEM_82', 'ITEM_84', 'ITEM_86', 'ITEM_90'] as const) await player.Use(thing, 'PoseBtn');
    const balloonAt = async (words: string) => {
        while (!(await player.Reads(words))) await player.Tap('DialogueView/NextBtn');
        return player.Sees('Monitor1Node');
    };
    expect([await balloonAt('没有人说话'), await balloonAt('那是个气球')]).toEqual([false, true]);
    await player.Close();
});

test('whoever is killed in the flash, or in the fade after it, still comes to 绫花', async () => {
    const player = await start(UIKeys.C4Studio_W2, () => {
        for (const thing of fillers) ItemDataMgr.Instance.Add(Items[thing]);
    });
    await player.Tap('ScreenBtn');
    for (const thing of ['ITEM_82', 'ITEM_84', 'ITEM_86', 'ITEM_90'] as const) await player.Use(thing, 'PoseBtn');
    await player.Kill();
    await player.Continue();
    await player.See('DialogueView');
    StoryDataMgr.Instance.WatchStoryGroup('30_1');
    await player.Kill();
    await player.Continue();
    await player.See('C4LingRoom_W1');
    await player.Close();
});
