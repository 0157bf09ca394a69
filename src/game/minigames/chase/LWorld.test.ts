import { expect, test } from 'vitest';
import { LDirection, type LEnemy, LState } from './LActor';
import { LFault, LResult, LWorld, LWorldConfig } from './LWorld';

type Player = (world: LWorld) => unknown;

/** Plays to the end, and tells it with the seconds that it took. */
function play(player: Player, world = new LWorld()) {
    while (world.Result === LResult.None) {
        player(world);
        world.Update(1 / 60);
    }
    return { result: LResult[world.Result], seconds: LWorldConfig.Time - world.Time };
}

function run(world: LWorld, seconds: number) {
    for (let frame = 0; frame < seconds * 60; frame++) world.Update(1 / 60);
}

const gap = ({ Player, Enemies }: LWorld) =>
    Math.min(...Enemies.filter(({ Hp }) => Hp > 0).map(({ X }) => Math.abs(X - Player.X)));

const sprayAt =
    (distance: number): Player =>
    (world) => {
        if (gap(world) < distance) world.UseSkill();
    };

test.each<[string, Player, string, number]>([
    ['does nothing', () => {}, 'Over', 4.13],
    ['sprays as fast as the can allows, at nobody', (world) => world.UseSkill(), 'Over', 1.32],
    ['sprays as soon as it would hit', (world) => world.CanHit && world.UseSkill(), 'Pass', 19.7],
    ['waits until he can nearly be touched', sprayAt(150), 'Pass', 25.7],
    ['turns round to the guard', ({ Player }) => Player.Turn(LDirection.Left), 'Over', 0.52],
])('whoever %s', (_, player, result, seconds) => {
    const end = play(player);
    expect(end.result).toBe(result);
    expect(end.seconds).toBeCloseTo(seconds, 1);
});

test.each<[string, Player, LFault]>([
    ['does nothing', () => {}, LFault.Idle],
    ['sprays at nobody', (world) => world.UseSkill(), LFault.Early],
    ['runs into the guard', ({ Player }) => Player.Turn(LDirection.Left), LFault.Headlong],
])('whoever %s hears what went wrong', (_, player, fault) => {
    const world = new LWorld();
    play(player, world);
    expect(LFault[world.Fault]).toBe(LFault[fault]);
});

test('it goes by time, not by frames', () => {
    const [smooth, jerky] = [new LWorld(), new LWorld()];
    run(smooth, 3);
    for (let frame = 0; frame < 6; frame++) jerky.Update(0.5);
    expect(jerky.Player.X).toBeCloseTo(smooth.Player.X);
    expect(jerky.Enemies[0]?.X).toBeCloseTo(smooth.Enemies[0]?.X ?? 0);
    // The guard is not carried past the player by a frame that took a second.
    jerky.Player.Turn(LDirection.Left);
    jerky.Update(1);
    expect(jerky.Result).toBe(LResult.Over);
});

test('a spray goes to where the guard is, stops both for a moment, and wants three seconds', () => {
    const world = new LWorld();
    run(world, 2.7);
    expect(world.UseSkill()).toBe(true);
    expect(world.UseSkill()).toBe(false);
    expect(world.Player.Direction).toBe(LDirection.Left);
    const at = world.Player.X;
    run(world, 0.5);
    world.Player.Turn(LDirection.Left);
    expect(world.Player.X).toBe(at);
    expect(world.Enemies[0]).toMatchObject({ Hp: 2, State: LState.BeHit });
    run(world, 0.5);
    expect(world.Player.Direction).toBe(LDirection.Right);
    expect(world.Player.X).toBeGreaterThan(at);
    expect(world.UseSkill()).toBe(false);
    run(world, 2.1);
    expect(world.Player.CD).toBe(0);
});

test('a guard who cannot see can be passed', () => {
    const world = new LWorld();
    run(world, 2.7);
    world.UseSkill();
    run(world, 0.85);
    const guard = world.Enemies[0] as LEnemy;
    world.Player.Turn(LDirection.Left);
    run(world, 0.6);
    expect(world.Player.X).toBeLessThan(guard.X);
    expect(world.Result).toBe(LResult.None);
});

test('the second guard comes from behind two seconds after the first has given up, and nobody after him', () => {
    const world = new LWorld();
    while (world.Enemies[0]?.Hp) {
        sprayAt(500)(world);
        world.Update(1 / 60);
    }
    run(world, 1.9);
    expect(world.Enemies).toHaveLength(1);
    expect(world.IsNextComing).toBe(true);
    run(world, 0.15);
    expect(world.Enemies).toHaveLength(2);
    expect(world.Enemies[1]?.X).toBeLessThan(world.Player.X - 850);
    expect(play(sprayAt(500), world).result).toBe('Pass');
    expect(world.Enemies).toHaveLength(2);
});
