import { beforeEach, expect, test, vi } from 'vitest';
import { AudioDefine, ItemDefine, TargetDefine, TipDefine } from '#numbers';
import { PlacesWith } from '../../../../tests/Places';
import { HeadlessHands } from '../../../../tests/player/HeadlessHands';
import type { Player } from '../../../../tests/player/Play';
import { DefineSketches } from '../../../../tests/Sketch';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { BusinessGroup } from '../../../core/BusinessGroup';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Node } from '../../../core/Node';
import { LookFor } from '../../../devtools/Look';
import { stage } from '../../../engine/Engine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { NodeContext } from '../../../view/NodeContext';
import { PageKeys } from '../../../view/PageKeys';
import { SceneKeys } from '../../../view/SceneKeys';
import { SceneMgr } from '../../../view/SceneMgr';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIMgr } from '../../../view/UIMgr';
import { ItemBusiness } from '../../systems/items/ItemBusiness';
import { ItemService } from '../../systems/items/ItemService';
import { GameViewBusiness } from '../GameViewBusiness';
import { OpenNear, RunPage, RunScene } from '../Navigation';
import { PageWallsBusiness } from '../PageWallsBusiness';
import { ScenePagesBusiness } from '../ScenePagesBusiness';

const { C1Bedchamber_W1: wall, C1Bedchamber_W2: otherWall, C1Bedchamber_W1DoorView: door } = UIKeys;
const { C1Bedchamber_W1OutDoor: outside } = UIKeys;

/** The bedroom without its story. */
class Bedroom extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new PageWallsBusiness(PageKeys.Bedroom, wall, otherWall));
    }
}

class Studio extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new PageWallsBusiness(PageKeys.RecordingRoom, otherWall));
    }
}

class Scene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new ItemBusiness());
        group.AddBusiness(new GameViewBusiness());
        group.AddBusiness(new ScenePagesBusiness(SceneKeys.Chapter1Scene, PageKeys.Bedroom, PageKeys.RecordingRoom));
    }
}

await DefineSketches([wall, otherWall, door, outside], UIBaseCtrl as never);
let player: Player;

beforeEach(async () => {
    player = await HeadlessHands.Start();
    await player.Wait(2);
    const pages = { [PageKeys.Bedroom]: Bedroom, [PageKeys.RecordingRoom]: Studio };
    SceneMgr.Instance.Init(PlacesWith({ [SceneKeys.Chapter1Scene]: Scene }, pages));
    CommonBitMgr.Instance.UnLock(CommonBit.ALL);
    GuidanceDataMgr.Instance.NewGameStepForceSetup(NewGameGuideStep.END);
    GuidanceDataMgr.Instance.CorridorStepForceSetup(CorridorGuideStep.END);
});

async function enter() {
    RunScene(SceneKeys.Chapter1Scene, PageKeys.Bedroom, wall);
    await player.See('C1Bedchamber_W1');
    await player.Wait(0.5);
}

async function seen(...parts: string[]) {
    const all = await Promise.all(parts.map((part) => player.Sees(part)));
    return parts.filter((_, index) => all[index]);
}

const groups = {
    items: 'CommonLeftView/LeftGroup',
    target: 'CommonTopView/TaskNode',
    hearts: 'CommonTopView/RightGroup',
    phone: 'CommonRightView/PhoneBtn',
    map: 'CommonRightView/MapBtn',
    arrows: 'CommonLeftRightView/LeftBtn',
};

test.each<[string, () => void, string[]]>([
    ['all that the story has introduced', () => {}, []],
    [
        'no items, target and hearts before the first tutorial',
        () => GuidanceDataMgr.Instance.NewGameStepForceSetup(NewGameGuideStep.BEGIN),
        ['items', 'target', 'hearts'],
    ],
    [
        'no items in the corridor, and no map before its turn',
        () => GuidanceDataMgr.Instance.CorridorStepForceSetup(CorridorGuideStep.MAP_PRE),
        ['items', 'map'],
    ],
    [
        'what a screen leaves of it',
        () => CommonBitMgr.Instance.Clear({}, CommonBit.LEFT_GROUP, CommonBit.PHONE, CommonBit.HEART),
        ['items', 'hearts', 'phone'],
    ],
])('the display shows %s', async (_, change, hidden) => {
    await enter();
    change();
    EventSingle.Instance.Dispatch(EventDefine.COMMON_VIEW_UPDATE);
    const found = await seen(...Object.values(groups));
    expect(Object.entries(groups).flatMap(([name, part]) => (found.includes(part) ? [] : [name]))).toEqual(hidden);
});

test('phone, map and the way back stand in front of every close-up', async () => {
    await enter();
    OpenNear(outside);
    await player.See(outside.name);
    await player.Wait(0.5);
    expect(['MapBtn', 'PhoneBtn', 'BackBtn'].map((part) => LookFor(part).why)).toEqual([
        undefined,
        undefined,
        undefined,
    ]);
});

test('a close-up has a way back and no arrows; a remark may keep the player in it', async () => {
    await enter();
    expect(await seen('LeftBtn', 'BackBtn')).toEqual(['LeftBtn']);
    OpenNear(door);
    await player.See('C1Bedchamber_W1DoorView');
    expect(await seen('CommonLeftRightView/LeftBtn', 'BackBtn')).toEqual(['BackBtn']);
    AppDataMgr.Instance.BackTipId = TipDefine.TIP_2213;
    await player.Tap('BackBtn');
    expect(await player.Sees('C1Bedchamber_W1DoorView')).toBe(true);
    AppDataMgr.Instance.BackTipId = 0;
    await player.Tap('BackBtn');
    expect(await seen('C1Bedchamber_W1DoorView', 'LeftBtn', 'BackBtn')).toEqual(['LeftBtn']);
    await player.Tap('CommonLeftRightView/LeftBtn');
    await player.See('C1Bedchamber_W2');
});

test('whom the story takes from a close-up to another room finds no way back there', async () => {
    await enter();
    OpenNear(door);
    await player.See('BackBtn');
    RunPage(PageKeys.RecordingRoom, otherWall);
    await player.See(otherWall.name);
    await player.Wait(0.5);
    expect(await player.Sees('BackBtn')).toBe(false);
});

test('a found item is looked at, chosen, looked at again and put back', async () => {
    await enter();
    const closed: unknown[] = [];
    EventSingle.Instance.On(EventDefine.ITEM_DETAIL_CLOSE, null, (...told) => closed.push(told));
    ItemService.Instance.PickItem(ItemDefine.ITEM_3);
    await player.Read('洗衣液');
    await player.Tap('ItemDetailsView/CloseBtn');
    ItemDataMgr.Instance.Add(ItemDefine.ITEM_7);
    EventSingle.Instance.Dispatch(EventDefine.ITEMS_CHANGED, ItemDefine.ITEM_7, 1);
    await player.Tap('DetailsBtn');
    expect(await player.Sees('ItemDetailsView')).toBe(false);

    await player.Tap('ITEM_3');
    await player.Tap('ITEM_7');
    expect(ItemService.Instance.CurrentItem).toBe(ItemDefine.ITEM_7);
    expect(await seen('ITEM_3/SelectorNode', 'ITEM_7/SelectorNode')).toEqual(['ITEM_7/SelectorNode']);
    await player.Tap('DetailsBtn');
    await player.Read('衣架');
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.Tap('ITEM_7');
    expect([ItemService.Instance.CurrentItem, await player.Sees('SelectorNode')]).toEqual([undefined, false]);
    expect(closed).toEqual([
        [ItemDefine.ITEM_3, true],
        [ItemDefine.ITEM_7, false],
    ]);
});

test('who looks at an old thing when a new one is found sees the new one, and the story hears of it', async () => {
    await enter();
    const closed: unknown[] = [];
    EventSingle.Instance.On(EventDefine.ITEM_DETAIL_CLOSE, null, (...card) => closed.push(card));
    ItemService.Instance.PickItem(ItemDefine.ITEM_7);
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.Tap('ITEM_7');
    await player.Tap('DetailsBtn');
    ItemService.Instance.PickItem(ItemDefine.ITEM_2);
    await player.Tap('ItemDetailsView/CloseBtn');
    expect(closed).toEqual([
        [ItemDefine.ITEM_7, true],
        [ItemDefine.ITEM_2, true],
    ]);
});

test('a thing tried in vain shakes its head in the bar, unless somebody has something to say', async () => {
    ItemDataMgr.Instance.Add(ItemDefine.ITEM_3);
    await enter();
    await player.Tap('ITEM_3');
    const slot = stage.Root.Find('ITEM_3');
    const shakes = async () => {
        await player.Tap('Poster1Btn');
        await player.Wait(0.05);
        return slot?.Guise != null;
    };
    expect(await shakes()).toBe(true);
    await player.Wait(1);
    stage.Root.Find('Poster1Btn')?.On('click', () =>
        EventSingle.Instance.Dispatch(EventDefine.TIP, TipDefine.TIP_2204),
    );
    expect(await shakes()).toBe(false);
});

test('the mark goes with its item when others are used up and when the bar is scrolled', async () => {
    for (let id = ItemDefine.ITEM_1; id <= ItemDefine.ITEM_9; id++) ItemDataMgr.Instance.Add(id);
    await enter();
    await player.Tap('ITEM_8');
    ItemService.Instance.UseItem(ItemDefine.ITEM_1);
    expect(await player.Sees('ITEM_8/SelectorNode')).toBe(true);
    await player.Drag('ITEM_6', { x: 0, y: -400 });
    await player.Wait(1);
    expect(await seen('ITEM_2', 'ITEM_9', 'SelectorNode')).toEqual(['ITEM_2']);
    await player.Drag('ITEM_3', { x: 0, y: 400 });
    await player.Wait(1);
    expect(await player.Sees('ITEM_8/SelectorNode')).toBe(true);
    ItemService.Instance.UseItem(ItemDefine.ITEM_8);
    expect(await player.Sees('SelectorNode')).toBe(false);
});

test('what is carried keeps its picture when another thing is used up, or the bar was hidden', async () => {
    for (const id of [ItemDefine.ITEM_1, ItemDefine.ITEM_2, ItemDefine.ITEM_3]) ItemDataMgr.Instance.Add(id);
    await enter();
    ItemService.Instance.UseItem(ItemDefine.ITEM_1);
    expect(await seen('ITEM_2/Icon', 'ITEM_3/Icon')).toHaveLength(2);
    const screen = {};
    CommonBitMgr.Instance.Clear(screen, CommonBit.LEFT_GROUP);
    await player.Wait(1);
    CommonBitMgr.Instance.Recover(screen);
    expect(await seen('ITEM_2/Icon', 'ITEM_3/Icon')).toHaveLength(2);
});

test('a thing that is found comes into sight, however many there are', async () => {
    for (let id = ItemDefine.ITEM_1; id <= ItemDefine.ITEM_6; id++) ItemDataMgr.Instance.Add(id);
    await enter();
    ItemService.Instance.PickItem(ItemDefine.ITEM_9);
    await player.Tap('ItemDetailsView/CloseBtn');
    expect([await player.CanTap('ITEM_9'), await player.CanTap('ITEM_1')]).toEqual([true, false]);
    expect(await seen('MoreAbove', 'MoreBelow')).toEqual(['MoreAbove']);
    await player.Tap('MoreAbove');
    await player.Wait(0.5);
    expect([await player.CanTap('ITEM_9'), await player.CanTap('ITEM_1')]).toEqual([false, true]);
    expect(await seen('MoreAbove', 'MoreBelow')).toEqual(['MoreBelow']);
});

test('the target unfolds, says what to do and folds again; without a target there is nothing to unfold', async () => {
    await enter();
    EventSingle.Instance.Dispatch(EventDefine.TargetExpand);
    await player.Wait(1);
    expect([await player.CanTap('TaskCircleButton'), await player.Sees('TaskLabel')]).toEqual([false, false]);
    AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_1;
    await player.Wait(1);
    await player.Tap('TaskCircleButton');
    await player.Read('离开筱圆房间');
    await player.Wait(4.5);
    expect(await player.Reads('离开筱圆房间')).toBe(true);
    await player.Wait(2);
    expect(await seen('TaskGroupBtn', 'TaskCircleButton')).toEqual(['TaskCircleButton']);

    EventSingle.Instance.Dispatch(EventDefine.TargetExpand, false);
    await player.Wait(10);
    expect(await player.Reads('离开筱圆房间')).toBe(true);
    AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_0;
    expect(await player.Reads('离开筱圆房间')).toBe(false);
    await player.Wait(1);
    expect(await seen('TaskGroupBtn', 'TaskCircleButton')).toEqual(['TaskCircleButton']);
});

test('lost hearts break before they are gone, won ones are just there', async () => {
    await enter();
    const change = (hearts: number) => {
        AppDataMgr.Instance.CurrentHeart = hearts;
        EventSingle.Instance.Dispatch(EventDefine.HeartChanged);
        return seen('Heart3/Broken', 'Heart4/Broken', 'Heart5/Broken');
    };
    expect(await change(3)).toEqual(['Heart4/Broken', 'Heart5/Broken']);
    await player.Wait(1);
    expect(await change(4)).toEqual([]);
});

test('the phone rings for the first of several messages, and until it is opened', async () => {
    await enter();
    const sounds = vi.spyOn(GameAudioMgr.Instance, 'PlaySound');
    for (let messages = 0; messages < 2; messages++) EventSingle.Instance.Dispatch(EventDefine.ReceivePhoneMsg);
    expect(sounds.mock.calls).toEqual([[AudioDefine.AUDIO_131]]);
    await player.Wait(0.5);
    expect(await seen('PhoneRedDotNode', 'Bubble')).toEqual(['PhoneRedDotNode', 'Bubble']);
    PhoneDataMgr.Instance.ReceivePhoneMsg = false;
    EventSingle.Instance.Dispatch(EventDefine.MarkReadPhoneMsg);
    await player.Wait(0.5);
    expect(await seen('PhoneRedDotNode', 'Bubble')).toEqual([]);
});

test('a new room marks the map until the player has looked', async () => {
    await enter();
    const isMarked = () => player.Sees('CommonRightView/RedDotSprite');
    EventSingle.Instance.Dispatch(EventDefine.SCENE_UNLOCK, PageKeys.Bedroom);
    expect(await isMarked()).toBe(false);
    EventSingle.Instance.Dispatch(EventDefine.SCENE_UNLOCK, PageKeys.RecordingRoom);
    expect(await isMarked()).toBe(true);
    EventSingle.Instance.Dispatch(EventDefine.CLEAR_MAP_RED_DOT);
    expect([await isMarked(), AppDataMgr.Instance.News]).toEqual([false, []]);
});

test('a phone that the display hides takes its red dot along', async () => {
    await enter();
    EventSingle.Instance.Dispatch(EventDefine.ReceivePhoneMsg);
    expect(await seen('PhoneRedDotNode', 'NoticeSpineNode')).toHaveLength(2);
    const story = {};
    CommonBitMgr.Instance.Clear(story, CommonBit.RIGHT_GROUP);
    expect(await seen('PhoneRedDotNode', 'NoticeSpineNode', 'RedDotSprite')).toEqual([]);
    CommonBitMgr.Instance.Recover(story);
    expect(await player.Sees('PhoneRedDotNode')).toBe(true);
});

test('the map says why it stays shut', async () => {
    await enter();
    const tips: TipDefine[] = [];
    EventSingle.Instance.On(EventDefine.TIP, null, (tip) => tips.push(tip));
    const open = vi.spyOn(UIMgr.Instance, 'New');
    AppDataMgr.Instance.HoldMap('Photos');
    await player.Tap('MapBtn');
    AppDataMgr.Instance.MapClickTip = TipDefine.TIP_2261;
    await player.Tap('MapBtn');
    expect([tips, open.mock.calls.length]).toEqual([[TipDefine.TIP_2213, TipDefine.TIP_2261], 0]);
    AppDataMgr.Instance.MapClickTip = 0;
    AppDataMgr.Instance.FreeMap('Photos');
    await player.Tap('MapBtn');
    expect(open.mock.calls[0]?.[0]).toBe(UIKeys.MapView);
});

test('the title of a chapter leaves by itself, and the story hears of it', async () => {
    const closed = vi.fn();
    EventSingle.Instance.On(EventDefine.CLOSE_CHAPTER_TITLE, null, closed);
    AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter2;
    new NodeContext().UI.OpenAsync(UIKeys.CommonChapterTitleView);
    await player.Read('半勺糖');
    expect(closed).not.toHaveBeenCalled();
    await player.Wait(5);
    expect([closed.mock.calls.length, await player.Sees('CommonChapterTitleView')]).toEqual([1, false]);
});
