import { expect, test, vi } from 'vitest';
import { StartWithSave } from '../../tests/player/LoadedSave';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { CommonBit, CommonBitMgr } from './CommonBitMgr';

const { LEFT_GROUP, HEART, PHONE, MAP, RIGHT_GROUP, TOP, ALL } = CommonBit;
const [door, drawer] = [{}, {}];

interface Case {
    readonly name: string;
    /** What the story has introduced before. */
    readonly known: CommonBit;
    readonly steps: (hud: CommonBitMgr) => void;
    readonly visible: CommonBit;
    /** How often the display heard of a change. */
    readonly told: number;
}

const cases: readonly Case[] = [
    {
        name: 'one of two screens that hide a group closes',
        known: LEFT_GROUP,
        steps: (hud) => {
            hud.Clear(door, LEFT_GROUP);
            hud.Clear(drawer, LEFT_GROUP);
            hud.Recover(door);
        },
        visible: 0,
        told: 1,
    },
    {
        name: 'a screen shows what the story has not introduced',
        known: PHONE,
        steps: (hud) => hud.Set(door, MAP),
        visible: RIGHT_GROUP,
        told: 1,
    },
    {
        name: 'and takes it back, once for each wish',
        known: PHONE,
        steps: (hud) => {
            hud.Set(door, MAP);
            hud.Set(door, HEART);
            hud.Recover(door);
            hud.Recover(drawer);
        },
        visible: RIGHT_GROUP,
        told: 3,
    },
    {
        name: 'what is introduced shows under a screen that hides everything',
        known: LEFT_GROUP,
        steps: (hud) => {
            hud.Clear(door, ALL);
            hud.UnLock(HEART);
        },
        visible: HEART,
        told: 2,
    },
    {
        name: 'after cleaning, a late goodbye changes nothing',
        known: LEFT_GROUP,
        steps: (hud) => {
            hud.Clear(door, ALL);
            hud.UnLock(HEART).Clean();
            hud.Recover(door);
        },
        visible: LEFT_GROUP | HEART,
        told: 2,
    },
];

test.each(cases)('$name', ({ known, steps, visible, told }) => {
    StartWithSave();
    const hud = CommonBitMgr.Instance.UnLock(known);
    const heard = vi.fn();
    EventSingle.Instance.On(EventDefine.COMMON_VIEW_UPDATE, null, heard);
    steps(hud);
    const groups = [LEFT_GROUP, CommonBit.TASK, HEART, PHONE, MAP, CommonBit.SYSTEM, CommonBit.LEFT_RIGHT];
    expect(groups.filter((bit) => hud.Has(bit))).toEqual(groups.filter((bit) => (visible & bit) !== 0));
    expect(heard).toHaveBeenCalledTimes(told);
});

test('only what the story has introduced is saved', () => {
    const store = StartWithSave();
    const hud = CommonBitMgr.Instance.UnLock(HEART);
    hud.Set(door, MAP);
    hud.Write();
    expect(store.Get('u1_COMMMON_BIT')).toBe('4');
    hud.Cover({ COMMMON_BIT: 0 });
    hud.Read();
    expect([hud.Has(TOP), hud.Has(MAP)]).toEqual([true, false]);
});
