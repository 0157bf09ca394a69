import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { AchievementDefine } from '../data/AchievementDefine';

/** The store's answers to come, by request: a refusal, or whether it is achieved. */
let answers: Record<string, (boolean | 'refused')[]>;
let asked: string[];

function answer(request: string) {
    return (name: string, done: (isAchieved: boolean) => void, refused: (reason: string) => void) => {
        asked.push(`${request} ${name.slice(12)}`);
        const next = answers[request]?.shift() ?? false;
        if (next === 'refused') refused('busy');
        else done(next);
    };
}
vi.stubGlobal('desktopBridge', { getAchievement: answer('get'), activateAchievement: answer('activate') });
afterAll(() => vi.unstubAllGlobals());
vi.resetModules();

const { EventDefine } = await import('../core/events/EventDefine');
const { EventSingle } = await import('../core/events/EventSingle');
const { ForgetSingletons } = await import('../core/Singleton');
const { TimerMgr } = await import('../core/time/TimerMgr');
const { TimerProxy } = await import('../core/time/TimerProxy');
const { StartEngine } = await import('../engine/Engine');
const { HeadlessHost } = await import('../engine/headless/HeadlessHost');
const { AppDataMgr } = await import('../state/AppDataMgr');
const { AchievementBusiness } = await import('./AchievementBusiness');

function enable() {
    const business = new AchievementBusiness();
    business.Timer = new TimerProxy();
    business.OnEnable();
}

beforeEach(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost());
    asked = [];
    answers = {};
});

test('each achievement is told once, one after another, and again at the next start if it did not arrive', () => {
    answers = { get: [false, 'refused', 'refused', false, true], activate: [true, 'refused', 'refused'] };
    enable();
    const { ACHIEVEMENT_1, ACHIEVEMENT_2, ACHIEVEMENT_3 } = AchievementDefine;
    for (const one of [ACHIEVEMENT_1, ACHIEVEMENT_1, ACHIEVEMENT_2, ACHIEVEMENT_3])
        EventSingle.Instance.Dispatch(EventDefine.ACHIEVEMENT_ACHIEVED, one);
    expect(asked.splice(0)).toEqual(['get 1', 'activate 1', 'get 2']);
    for (let second = 0; second < 20; second++) TimerMgr.Instance.OnUpdate(1);
    // Two tries are used up by the question, so the achievement itself gets one more.
    expect(asked.splice(0)).toEqual(['get 2', 'get 2', 'activate 2', 'activate 2', 'get 3']);

    answers = { get: [true, true, true] };
    enable();
    // The save is read after the game has started.
    expect(asked).toEqual([]);
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_UDPATE);
    expect(AppDataMgr.Instance.Achievements).toEqual([ACHIEVEMENT_1, ACHIEVEMENT_2, ACHIEVEMENT_3]);
    expect(asked).toEqual(['get 1', 'get 2', 'get 3']);
});
