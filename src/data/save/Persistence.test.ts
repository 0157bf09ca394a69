import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost, MemoryStore } from '../../engine/headless/HeadlessHost';
import { NormalRead, NormalWrite } from './ArchiveUtils';
import { Persistence } from './Persistence';

const registry = 'LOCAL_PERSISTENCE_KEYS';
let store: MemoryStore;
let reported: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
    ForgetSingletons();
    store = new MemoryStore();
    StartEngine(new HeadlessHost(store));
    reported = vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => vi.restoreAllMocks());

test.each<[string, string | null, unknown, unknown, string | null]>([
    ['an absent setting takes its default, which is stored', null, 'zh-cn', 'zh-cn', '"zh-cn"'],
    ['a default that says nothing is not stored', null, 0, 0, null],
    ['a stored value wins', '0.3', 0.5, 0.3, '0.3'],
    ['zero is a value', '0', 0.5, 0, '0'],
    ['a text that is not JSON', '{"a":', 0.5, 0.5, '{"a":'],
    ['a value of another kind', '"loud"', 0.5, 0.5, '"loud"'],
    ['a number beyond all numbers', '1e999', 0.5, 0.5, '1e999'],
    ['a record in place of a list', '{"length":3}', [], [], '{"length":3}'],
    ['a record cut off inside its text', '"{\\"a\\":"', '{}', '{}', '"{\\"a\\":"'],
])('%s', (_, stored, fallback, value, left) => {
    if (stored !== null) store.Set('KEY', stored);
    expect(Persistence.Read('KEY', fallback)).toEqual(value);
    expect(store.Get('KEY')).toBe(left);
});

test('clearing removes what was written here, once each, and nothing else', () => {
    store.Set('NEIGHBOUR', 'mine');
    Persistence.Write('A', 1);
    Persistence.Write('B', 2);
    Persistence.Write('A', 3);
    Persistence.Write('', 4);
    Persistence.Delete('B');
    expect(store.Get(registry)).toBe('["A"]');
    Persistence.Clear();
    Persistence.Clear();
    expect(store.Keys().sort()).toEqual([registry, 'NEIGHBOUR']);
    expect(store.Get(registry)).toBe('[]');
});

test.each(['Write', 'Delete'] as const)('a damaged text is kept elsewhere on %s, once', (change) => {
    store.Set('SAVE', '{"a":');
    for (let i = 0; i < 3; i++) Persistence.Read('SAVE', {});
    expect(Persistence.HasUnreadable('SAVE')).toBe(true);
    expect(reported).toHaveBeenCalledTimes(1);
    expect(String(reported.mock.calls[0])).not.toContain('{"a"');
    for (let i = 0; i < 2; i++) Persistence[change]('SAVE', { b: i });
    expect(Persistence.Read('SAVE_UNREADABLE', '')).toBe('{"a":');
    expect(Persistence.HasUnreadable('SAVE')).toBe(false);
});

test('a damaged setting gives way to its default at once', () => {
    store.Set('LANGUAGE', '{"zh');
    expect(Persistence.ReadSetting('LANGUAGE', 'zh-cn')).toBe('zh-cn');
    expect(store.Get('LANGUAGE')).toBe('"zh-cn"');
    expect(Persistence.HasUnreadable('LANGUAGE')).toBe(false);
});

test.each([
    ['full', ['Set']],
    ['forbidden', ['Get', 'Set', 'Remove']],
] as const)('where the store is %s, that is said once, and the game goes on with what it wrote', (_, refused) => {
    store.Set('VOLUME', '0.1');
    store.Set('PLAYER', '"u1"');
    for (const operation of refused) {
        vi.spyOn(store, operation).mockImplementation(() => {
            throw new Error('no');
        });
    }
    for (const volume of [0.2, 0.3]) Persistence.Write('VOLUME', volume);
    Persistence.Delete('PLAYER');
    expect([Persistence.Read('VOLUME', 0.5), Persistence.Read('PLAYER', '')]).toEqual([0.3, '']);
    expect(reported).toHaveBeenCalledTimes(1);
});

class Progress {
    Dirty = false;
    private _hearts = 5;
    private _page = '';
    private _seen: string[] = ['hall'];
    private _popup?: object = undefined;
    private readonly _names = new Map([[1, 'one']]);

    get State() {
        return [this._hearts, this._page, this._seen, this._popup, this._names.size];
    }
    Play() {
        this._hearts--;
        this._page = 'studio';
        this._popup = { tip: 1 };
    }
}

test('a record comes back as it was written, as a text inside a text', () => {
    const played = new Progress();
    played.Play();
    NormalWrite('APP', played);
    expect(store.Get('APP')).toMatch(/^"\{\\"Dirty\\":false,\\"_hearts\\":4/);
    const fresh = new Progress();
    NormalRead('APP', fresh);
    expect(fresh.State).toEqual(played.State);
});

test.each([
    ['only fields that the record declares', '{"_hearts":3,"Play":1,"State":2,"extra":3}', 3],
    ['no other prototype', '{"__proto__":{"Play":null},"constructor":1,"_hearts":2}', 2],
    ['no value of another kind', '{"_hearts":"9","_page":7,"_seen":{},"_names":{},"Dirty":null}', 5],
    ['nothing from a list', '[1,2]', 5],
    ['nothing from a broken text', '{"_hearts":1', 5],
])('a hostile archive changes %s', (_, text, hearts) => {
    Persistence.Write('APP', text);
    const progress = new Progress();
    const names = Object.keys(progress);
    NormalRead('APP', progress);
    expect(progress.State).toEqual([hearts, '', ['hall'], undefined, 1]);
    expect(Object.keys(progress)).toEqual(names);
    expect(Object.getPrototypeOf(progress)).toBe(Progress.prototype);
    expect(progress.Play).toBe(Progress.prototype.Play);
    expect({}).not.toHaveProperty('Play');
});
