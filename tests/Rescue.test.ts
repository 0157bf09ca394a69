import { expect, test, vi } from 'vitest';
import { Sounds } from '#names';
import { ItemDefine } from '#numbers';
import { GameAudioMgr } from '../src/audio/GameAudioMgr';
import { C5 } from '../src/chapters/chapter5/C5';
import { stage } from '../src/engine/Engine';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import type { Player } from './player/Play';
import { StartIn } from './player/StartIn';
import { Hold, Listen } from './player/Steps';
import { Rescue, RescueClues } from './walks/Rescue';

/** The shield is down, and the player stands in the corridor for the first time. */
async function start(page = PageKeys.C5Corridor, told: readonly string[] = [], past = () => {}) {
    return StartIn(ChapterType.Chapter5, page, {
        told: ['41_1', ...told],
        past: () => {
            ItemDataMgr.Instance.Add(ItemDefine.ITEM_116);
            ItemDataMgr.Instance.Remove(ItemDefine.ITEM_116);
            for (const done of ['HAS_INTO_COMPUTER_VIEW', 'HAS_CLOSE_SHIELD'] as const) C5.Add(done);
            AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C5Office);
            AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C5Corridor);
            past();
        },
    });
}

test('everybody is brought out of the hall, one hint after the other', async () => {
    const player = await start();
    await Listen(player);
    const clues: Partial<Record<string, (player: Player) => Promise<void>>> = RescueClues;
    const { DriveOffGuards, SaveCat, WatchWaking, ...steps } = Rescue;
    for (const [name, rule] of Object.entries(steps)) {
        expect([name, await player.AskHint()]).toEqual([name, rule.hint]);
        await clues[name]?.(player);
        await rule.Do(player);
        await Listen(player);
    }
    while (!C5.Has('C5_CHASE_COMPLETED')) {
        await DriveOffGuards.Do(player);
        await player.Wait(0.1);
    }
    await player.See('DialogueView');
    await Listen(player);
    expect(GameAudioMgr.Instance.BGM).toBe(Sounds.RescueSong);
    for (const film of [SaveCat, WatchWaking]) while (await film.IsDue(player)) await film.Do(player);
    await player.See('MusicGameView');
    await player.Close();
});

test.each<[after: string, screen: string, told: string[], done: (keyof typeof C5.Flags)[], near: string[]]>([
    ['the guards are gone', 'DialogueView', [], [], []],
    ['the cat was heard', 'C5Stage_RescueCat', ['42'], [], []],
    ['the cat is safe', 'C5WakeupVideo', ['42'], ['HAS_RESCUE_CAT'], []],
    ['the cat is safe, before the dark', 'C5WakeupVideo', ['42'], ['HAS_RESCUE_CAT'], ['C5Stage_RescueCat']],
    ['she is awake', 'MusicGameView', ['42'], ['HAS_RESCUE_CAT', 'HAS_WAKEUP'], []],
    ['she is awake, before the dark', 'MusicGameView', ['42'], ['HAS_RESCUE_CAT', 'HAS_WAKEUP'], ['C5WakeupVideo']],
])('whoever breaks off after %s goes on there: %s', async (_, screen, told, done, near) => {
    const player = await start(PageKeys.C5Stage, told, () => {
        for (const flag of done) C5.Add(flag);
    });
    C5.Add('C5_CHASE_COMPLETED');
    AppDataMgr.Instance.Nears = near;
    await player.Kill();
    await player.Continue();
    await player.See(screen);
    await player.Close();
});

test('smoke is not wasted, wrong letters go out, and the lever springs back until the word is right', async () => {
    const player = await start(PageKeys.C5Corridor, ['41_2', '41_3']);
    await Hold(player, ItemDefine.ITEM_136);
    for (const place of ['GroundBtn', 'SmokeDetectionBtn']) {
        await player.Use('ITEM_136', place);
        await player.Read('警报还没开');
        await player.Wait(8);
    }
    await player.Tap('AlarmBtn');
    await player.Tap('AlarmBtn');
    await player.Tap('LeavesBtn');
    await player.Tap('EnterBtn');
    await player.Read('没有哪个字母');
    await player.Tap('Dot1');
    for (let letter = 0; letter < 4; letter++) await player.Tap('EnterBtn');
    await player.Wait(1);
    expect(C5.Progress).toMatchObject({
        CorridorAlarmPassword: '',
        CorridorAlarmStates: [true, ...Array(5).fill(false)],
    });
    await player.Tap('SwitchBtn');
    await player.See('LeverUp');
    await player.Wait(1);
    expect([await player.Sees('LeverUp'), C5.Has('HAS_OPEN_CORRIDOR_ALARM')]).toEqual([false, false]);
    // What was pushed aside from near is aside from afar.
    await player.Tap('BackBtn');
    expect(await player.Sees('StrayLeaves')).toBe(false);
    C5.Add('HAS_OPEN_CORRIDOR_ALARM');
    await player.Use('ITEM_136', 'SmokeDetectionBtn');
    await player.Read('找块平地放下');
    await player.Close();
});

test.each([
    [PageKeys.C5Stage, 'ControllerBtn', ['Tile1', 'Tile2', 'Tile3', 'Tile4'], '4713', 'WheelBtn'],
    [PageKeys.C5Office, 'DrawerBtn', ['Key0', 'Key1', 'Key2', 'Key3'], '2946', 'GearBtn'],
] as const)('a lock of %s shakes its head, and keeps its digits for whoever looks for the next', async (...lock) => {
    const [page, part, keys, answer, prize] = lock;
    const player = await start(page);
    const sound = vi.spyOn(GameAudioMgr.Instance, 'PlaySound');
    for (const [place, key] of keys.entries()) {
        await player.Tap(part);
        await player.TurnTo(key, answer.charAt(place));
        await player.Wait(1);
        if (place === 3) break;
        expect(sound.mock.lastCall).toEqual([Sounds.MetalIsTouched]);
        await player.Tap('BackBtn');
    }
    sound.mockRestore();
    await player.Take(prize);
    await player.Close();
});

test('the smoke machine takes its wheels at each foot, and has them from afar; what waits in the ice answers', async () => {
    const player = await start(PageKeys.C5Stage);
    await Hold(player, ItemDefine.ITEM_137);
    await player.Tap('DryIceMachineBtn');
    for (const foot of [-238, 358]) expect(stage.Pointer.At(foot, -300)?.listener.Name).toBe('MachineBtn');
    await player.Use('ITEM_137', 'CoverBtn');
    await player.Tap('BackBtn');
    expect(await player.Sees('MachineWheels')).toBe(true);
    C5.Add('HAS_UNLOCK_BASEMENT');
    await player.Tap('CircleBtn');
    await player.Tap('FrozenLantern');
    await player.Read('冻在冰里一年了');
    await player.Close();
});

test('a flame that is pressed stays lit; when all six were wrong, they blink and can be pressed again', async () => {
    const player = await start(PageKeys.C5Stage);
    await player.Tap('CircleBtn');
    for (const flame of '12345') await player.Tap(`Button${flame}`);
    await player.Wait(2);
    // Also for whoever goes to look at the stage again.
    await player.Tap('BackBtn');
    await player.Tap('CircleBtn');
    expect([await player.Sees('Cover1'), await player.Sees('Cover6')]).toEqual([true, false]);
    await player.Tap('Button6');
    await player.Wait(2);
    expect(await player.Sees('Cover1')).toBe(false);
    for (const flame of '361524') await player.Tap(`Button${flame}`);
    await player.Take('C5Stage_MainBasement/ItemBtn');
    await player.Close();
});
