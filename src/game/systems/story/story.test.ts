import { beforeEach, expect, test, vi } from 'vitest';
import { PlacesWith } from '../../../../tests/Places';
import { HeadlessHands } from '../../../../tests/player/HeadlessHands';
import type { Player } from '../../../../tests/player/Play';
import type { BusinessGroup } from '../../../core/BusinessGroup';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Log } from '../../../core/Log';
import { Node } from '../../../core/Node';
import { Platform } from '../../../core/Platform';
import { StoryDefine, type StoryRange } from '../../../data/StoryDefine';
import {
    CrowdTableRepository,
    EStoryPosition,
    type StoryTable,
    StoryTableRepository,
} from '../../../data/tables/StoryTables';
import { host, stage } from '../../../engine/Engine';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { SceneKeys } from '../../../view/SceneKeys';
import { SceneMgr } from '../../../view/SceneMgr';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { StoryBusiness } from './StoryBusiness';
import { StoryDialogue } from './StoryDialogue';

class TalkingScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new StoryBusiness());
    }
}

let player: Player;
let told: string[];
let logged: string[];
const { STORY_1_2, STORY_1_3, STORY_1_4, STORY_5, STORY_8 } = StoryDefine;
/** A second of sound. */
const Voice = 'Audio/Common/title';

beforeEach(async () => {
    player = await HeadlessHands.Start();
    // The title is there, and nothing of the start holds the fingers any more.
    await player.Wait(4);
    SceneMgr.Instance.Init(PlacesWith({ Chapter1Scene: TalkingScene, LoginScene: TalkingScene }));
    SceneMgr.Instance.RunSceneAsync(SceneKeys.Chapter1Scene);
    await player.Wait(0.2);
    CommonBitMgr.Instance.UnLock(CommonBit.ALL);
    told = [];
    logged = [];
    vi.spyOn(Log, 'Error').mockImplementation((message) => void logged.push(`${message}`));
});

function tell(what: string) {
    return () => void told.push(what);
}

/** A dialogue that writes down the start and end of each row, and its own end. */
function talk(group: number | StoryRange, rows: readonly number[] = []) {
    const dialogue = StoryDialogue.Create(group).OnCompleted(tell('over'));
    for (const row of rows) dialogue.SetStepEvent(row, { onStart: tell(`${row}`), onEnd: tell(`${row} told`) });
    return dialogue;
}

function change(row: number, fields: Partial<StoryTable>) {
    Object.assign(StoryTableRepository.Instance.GetByPk(row) ?? {}, fields);
}

async function tap(times = 1) {
    for (; times > 0; times--) await player.Tap('NextBtn');
}

/** Taps until the dialogue asks something, and sees it. */
async function listen() {
    while (!(await player.Sees('Option'))) await tap();
    await player.Wait(0.7);
}

function answer(place: number) {
    const option = stage.Root.Branch().filter((node) => node.Name === 'Option')[place];
    const { x, y } = option?.ToWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
    stage.Pointer.Down(1, x, y);
    stage.Pointer.Up(1, x, y);
}

test('a tap completes the line, the next one goes on; what was heard to its end is remembered once', async () => {
    talk(STORY_1_2).Show();
    await player.Read('满墙');
    expect(await player.Sees('MoreSign')).toBe(false);
    expect(CommonBitMgr.Instance.Has(CommonBit.LEFT_RIGHT, CommonBit.MAP, CommonBit.LEFT_GROUP)).toBe(false);
    await tap();
    expect([await player.Reads('这是筱圆的房间？'), await player.Sees('MoreSign')]).toEqual([true, true]);
    await tap();
    await player.Read('我只记得');
    expect(StoryDataMgr.Instance.HasWatch(STORY_1_2.Key)).toBe(false);
    await tap(2);
    expect(await player.Sees('DialogueView')).toBe(false);
    expect(CommonBitMgr.Instance.Has(CommonBit.LEFT_RIGHT)).toBe(true);
    talk(STORY_1_2).Show();
    await tap(4);
    expect([told, StoryDataMgr.Instance.Records]).toEqual([['over', 'over'], ['1_2']]);
});

test('whoever taps for the rest of a line still reads it when it was there a moment before', async () => {
    talk(STORY_1_2).Show();
    while (!(await player.Sees('MoreSign'))) await player.Wait(0.02);
    await tap();
    await player.Wait(0.3);
    expect(await player.Reads('这是筱圆的房间？')).toBe(true);
    await tap();
    await player.Read('我只记得');
});

test('a device whose clock is set back during a line keeps nobody there', async () => {
    talk(STORY_1_2).Show();
    while (!(await player.Sees('MoreSign'))) await player.Wait(0.02);
    host.clock.Now -= 3_600_000;
    await player.Wait(0.4);
    await tap();
    await player.Read('我只记得');
});

test('a tap too many at the end of a dialogue touches nothing behind it', async () => {
    talk(STORY_1_2).Show();
    await tap(4);
    expect([await player.Sees('DialogueView'), await player.CanTap('HomeBtn')]).toEqual([false, false]);
    await player.Wait(0.4);
    expect(await player.CanTap('HomeBtn')).toBe(true);
});

test.each([
    ['patient', async () => player.Wait(4)],
    ['quick', async () => {}],
])('each row begins and ends once for a %s player, also where somebody speaks', async (_, pause) => {
    change(107, { Dubbing: Voice });
    talk(STORY_1_4, [106, 107, 108, 109]).Show();
    while (!told.includes('over')) {
        await tap();
        await pause();
    }
    const rows = [106, 107, 108, 109].flatMap((row) => [`${row}`, `${row} told`]);
    expect(told).toEqual([...rows, 'over']);
});

test('a row whose end freezes the dialogue is the last one until it thaws, however fast the player taps', async () => {
    const freeze = (isFrozen: boolean) => EventSingle.Instance.Dispatch(EventDefine.STORY_DIALOGUE_FREEZE, isFrozen);
    change(103, { Dubbing: Voice });
    talk(STORY_1_2, [104])
        .SetStepEvent(103, { onEnd: () => freeze(true) })
        .Show();
    await tap(2);
    expect([told, await player.Sees('DialogueView/BlockInput')]).toEqual([[], true]);
    await player.Wait(5);
    freeze(false);
    expect(told).toEqual([]);
    await tap();
    expect(told).toEqual(['104']);
});

test('a wish that comes while the dialogue loads is heard when it has loaded', async () => {
    talk(STORY_1_2).Show();
    talk(STORY_1_3).Show();
    await player.Read('打不开');
    await tap(2);
    expect([told, StoryDataMgr.Instance.Records]).toEqual([['over'], ['1_3']]);
});

test('nobody speaks behind a fade, and the last wish before its end is the one that is heard', async () => {
    ShadyTransition({ duration: 3000 });
    await player.Wait(0.5);
    talk(STORY_1_4, [106]).Show();
    await player.Wait(0.5);
    talk(STORY_1_2, [103, 104]).Show();
    expect([told, await player.Sees('DialogueView')]).toEqual([[], false]);
    await player.Wait(3);
    expect(told.slice(0, 2)).toEqual(['103', '103 told']);
});

test('another dialogue leaves nothing of the one before: no rows, no answers, no record', async () => {
    talk(STORY_5).Show();
    await listen();
    StoryDialogue.Create(STORY_1_3).OnCompleted(tell('1_3')).Show();
    expect(await player.Sees('Option')).toBe(false);
    await tap(2);
    expect([told, StoryDataMgr.Instance.Records]).toEqual([['1_3'], ['1_3']]);
});

test('an answer brings its own rows, is kept, and cannot be changed by a second tap', async () => {
    talk(STORY_5, [504, 506, 508, 509]).Show();
    while (!(await player.Sees('Option'))) await tap();
    // Meant for the words that stood there before.
    answer(0);
    await player.Wait(0.7);
    expect(await player.Reads('我信你。')).toBe(true);
    answer(1);
    answer(0);
    await player.Wait(0.6);
    expect(StoryDataMgr.Instance.GetCacheOptions(503)).toBe(2);
    while (!told.includes('509')) await tap();
    expect(told).toEqual(['506', '506 told', '508', '508 told', '509']);
});

test('an answer that costs a heart waits for the player to settle it', async () => {
    const penalties: number[] = [];
    EventSingle.Instance.On(EventDefine.ReduceHeart, penalties, (id) => void penalties.push(id));
    talk(STORY_8, [806]).Show();
    await listen();
    answer(0);
    await player.Wait(2);
    expect([penalties, told]).toEqual([[3], []]);
    EventSingle.Instance.Dispatch(EventDefine.ReduceHeartCompleted, 3);
    expect(told).toEqual(['806']);
});

test('played by itself, a row lasts as long as was asked, and the switch takes over at any time', async () => {
    talk(STORY_1_2, [103, 104]).SetAutoPlay(true).SetMinDuration(3000).SetAutoPlayDelay(500).Show();
    await player.Read('满墙');
    await player.Wait(3.2);
    expect(told).toEqual(['103', '103 told']);
    await player.Wait(0.5);
    expect(told.at(-1)).toBe('104');
    await player.Tap('AutoPlaySwitch');
    await player.Wait(9);
    expect(told.at(-1)).toBe('104 told');
    await player.Tap('AutoPlaySwitch');
    expect(told.at(-1)).toBe('over');
});

test('callbacks that fail are logged once and do not end the story', async () => {
    change(105, { Dubbing: Voice });
    const fail = () => {
        throw new Error('no');
    };
    StoryDialogue.Create(STORY_1_3)
        .SetStepEvent(105, { onStart: fail, onEnd: fail })
        .SetAudioEvent(105, -0.3, fail)
        .OnCompleted(fail)
        .Show();
    await player.Wait(8);
    await tap();
    const lines = ['StepStart', 'AudioFrame', 'StepEnd'].map(
        (what) => `[Story] key: 1_3, option: 105, ${what}Callback error: Error: no`,
    );
    expect(logged).toEqual([...lines, '[Story] key: 1_3, CompletedCallback error: Error: no']);
    expect([StoryDataMgr.Instance.Records, await player.Sees('DialogueView')]).toEqual([['1_3'], false]);
});

test('the end of one dialogue may begin the next; one without rows is over at once', async () => {
    const next = () => talk(STORY_1_3).Show();
    StoryDialogue.Create(99).OnCompleted(next).Show();
    await player.Read('打不开');
    StoryDialogue.Create(STORY_1_2).OnCompleted(next).Show();
    await tap(4);
    expect([await player.Reads('打'), StoryDataMgr.Instance.Records]).toEqual([true, ['99', '1_2']]);
});

test('who leaves in the middle of a sentence finds everything free, and the dialogue from its start', async () => {
    talk(STORY_1_4).Show();
    await tap(3);
    SceneMgr.Instance.RunSceneAsync(SceneKeys.LoginScene);
    await player.Wait(0.5);
    expect([await player.Sees('DialogueView'), await player.Sees('BlockInputNode')]).toEqual([false, false]);
    expect([CommonBitMgr.Instance.Has(CommonBit.MAP), StoryDataMgr.Instance.Records]).toEqual([true, []]);
    talk(STORY_1_4).Show();
    await player.Read('等等');
    EventSingle.Instance.Dispatch(EventDefine.STORY_DIALOGUE_CLOSE);
    expect([await player.Sees('DialogueView'), told]).toEqual([false, []]);
});

test('narration has neither name nor face; of a crowd the speaker stands in front', async () => {
    const icons = ['me_happy', 'xiaoyuan_happy', 'maoliwen_happy'].map((name) => `Npc/${name}/spriteFrame`);
    vi.spyOn(CrowdTableRepository.Instance, 'GetByPk').mockReturnValue({ Id: 1, Icons: icons, FrontIndex: 1 });
    change(103, { Position: EStoryPosition.None });
    change(104, { Crowd: 1 });
    talk(STORY_1_2).Show();
    await tap();
    expect([await player.Reads('我'), await player.Sees('Role')]).toEqual([false, false]);
    await tap();
    const crowd = stage.Root.Branch().filter((node) => node.Name === 'CrowdRole' && node.Active);
    expect(crowd.map((role) => `${role.X} ${role.Parent?.Name}`)).toEqual([
        '-240 CrowdBehind',
        '240 CrowdBehind',
        '0 CrowdFront',
    ]);
    expect([await player.Sees('CrowdMask'), await player.Sees('CrowdName')]).toEqual([true, true]);
});

test('developers skip to the next question, and then to the last line', async () => {
    const development = vi.spyOn(Platform, 'IsEditorPage', 'get').mockReturnValue(true);
    talk(STORY_8).Show();
    await player.Tap('SkipBtn');
    expect([await player.Reads('你说，我该怎么回？'), await player.Sees('SkipBtn')]).toEqual([true, false]);
    await player.Wait(0.7);
    answer(1);
    await player.Wait(1.5);
    await player.Tap('SkipBtn');
    expect([await player.Reads('哪来的风！垃圾桶倒了！'), await player.Sees('SkipBtn')]).toEqual([true, false]);
    development.mockRestore();
    talk(STORY_5).Show();
    expect(await player.Sees('SkipBtn')).toBe(false);
});
