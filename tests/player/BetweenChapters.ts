import { MemoryStore } from '../../src/engine/headless/HeadlessHost';
import { RunScene } from '../../src/game/flow/Navigation';
import { AppDataMgr } from '../../src/state/AppDataMgr';
import { ChapterTransitionType, ChapterType } from '../../src/state/ChapterType';
import { PageKeys } from '../../src/view/PageKeys';
import { SceneKeys } from '../../src/view/SceneKeys';
import { UIKeys } from '../../src/view/UIKeys';
import { HeadlessHands } from './HeadlessHands';
import { SaveAt } from './Saves';

const stages = [
    ChapterTransitionType.Chapter2,
    ChapterTransitionType.Chapter3,
    ChapterTransitionType.Chapter4,
    ChapterTransitionType.Chapter5,
    ChapterTransitionType.Ending,
];

/** Somebody who has just finished that chapter, before the rhythm game that follows. `store`: the device that knows it. */
export async function StartAfterChapter(chapter: ChapterType, store = new MemoryStore()) {
    for (const [key, text] of Object.entries((await SaveAt('PowerUp')).Texts)) store.Set(key, text);
    const player = await HeadlessHands.Start(store);
    await player.Tap('ContinueBtn');
    while (await player.Sees('LoginView')) await player.Wait(0.1);
    AppDataMgr.Instance.CurrentChapter = chapter + 1;
    AppDataMgr.Instance.CurrentTransitionType = stages[chapter - ChapterType.Chapter1] ?? ChapterTransitionType.None;
    RunScene(SceneKeys.ChapterTransitionScene, PageKeys.ChapterTransition, UIKeys.MusicGameView);
    await player.See('MusicGameView/StartBtn');
    return player;
}
