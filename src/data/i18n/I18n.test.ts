import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AsyncGroup } from '../../core/async/AsyncGroup';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ForgetSingletons } from '../../core/Singleton';
import { DisplayNode } from '../../engine/DisplayNode';
import { assets, host, StartEngine, stage } from '../../engine/Engine';
import { HeadlessHost, MemoryStore } from '../../engine/headless/HeadlessHost';
import { Sprite } from '../../engine/Sprite';
import { Label } from '../../engine/text/Label';
import { I18NSpriteEmbelish } from './I18NSpriteEmbelish';
import { I18NTextEmbelish } from './I18NTextEmbelish';
import { I18nMgr } from './I18nMgr';
import { I18nString } from './I18nString';
import { LanguageBusiness } from './LanguageBusiness';

const languages: Record<string, object> = {
    'zh-cn': { 0: { value: '' }, 14: { value: '狮子' }, 15: { value: '{0}只猫', variants: [1, 2] } },
    en: { 0: { value: '' }, 14: { value: 'Lion' }, 15: { value: '{0} cats', variants: ['cat', 'cats'] } },
};
const piece = { sheet: [0, 0, 9, 9], at: [0, 0, 9, 9], box: [0, 0, 9, 9] };
const picture = (name: string) => ({ kind: 'picture', file: `${name}.json`, picture: name });
const files: Record<string, unknown> = {
    'I18nTable/index.json': {
        dependencies: [],
        assets: Object.fromEntries(['zh-cn', 'en', 'fr'].map((flag) => [flag, { kind: 'json', file: `${flag}.json` }])),
    },
    'I18nTable/zh-cn.json': languages['zh-cn'],
    'Signs/index.json': {
        dependencies: [],
        assets: Object.fromEntries(['Cat', 'Lion'].map((name) => [name, picture(name)])),
    },
    'Signs/Cat.json': { pictures: { Cat: piece }, sheet: '', sheetSize: [9, 9] },
    'Signs/Lion.json': { pictures: { Lion: piece }, sheet: '', sheetSize: [9, 9] },
    'I18nTable/en.json': languages.en,
};

let store: MemoryStore;
let business: LanguageBusiness;

beforeEach(() => {
    ForgetSingletons();
    store = new MemoryStore();
    const read = (path: string) => (path in files ? JSON.stringify(files[path]) : null);
    StartEngine(new HeadlessHost(store, read));
    business = new LanguageBusiness();
    business.OnLoadAsync(new AsyncGroup());
    Wait();
    business.OnEnable();
});

afterEach(() => vi.restoreAllMocks());

function Wait() {
    for (let frame = 0; frame < 5; frame++) host.clock.Step(16);
}

function Change(flag: string) {
    EventSingle.Instance.Dispatch(EventDefine.CHANGE_LANGUAGE, flag);
}

test.each<[I18nString, unknown[], string]>([
    [I18nString.CreateByString('是'), [], '是'],
    [I18nString.CreateByString('游戏ID：{0}'), [12], '游戏ID：12'],
    [I18nString.CreateByString('游戏ID：{0}'), [], '游戏ID：{0}'],
    [I18nString.CreateByString(''), [], ''],
    [I18nString.Create(14), [], '狮子'],
    [I18nString.Create(15, 7), [3], '3只猫'],
])('a text reads as it should (%#)', (text, args, result) => {
    expect(text.ToLocalString(...args)).toBe(result);
});

test('a key that the language lacks fails; an empty text needs no language', () => {
    expect(() => I18nString.Create(999).ToLocalString()).toThrow('999');
    expect(() => I18nString.Create(Number.NaN).ToLocalString()).toThrow();
    ForgetSingletons();
    expect(I18nString.CreateByString('').ToLocalString()).toBe('');
});

test('a change of language is remembered and reaches what is on the screen', () => {
    class Sign extends I18NTextEmbelish {
        protected override readonly _key = 14;
    }
    const node = new DisplayNode('Sign');
    const label = node.AddComponent(Label);
    node.AddComponent(Sign);
    node.Parent = stage.Root;
    Change('en');
    Wait();
    expect(store.Get('LANGUAGE')).toBe('"en"');
    expect(label.Text).toBe('Lion');
    class Plural {
        Process(variants: unknown, count: unknown) {
            return `${count} ${(variants as string[])[count === 1 ? 0 : 1]}`;
        }
    }
    I18nMgr.Instance.VariantMgr.Regist(7, 'en', Plural);
    expect(I18nString.Create(15, 7).ToLocalString(1)).toBe('1 cat');
    Change('zh-cn');
    expect(label.Text).toBe('狮子');
});

test('a picture follows the language, also when it changes faster than pictures load', () => {
    const node = new DisplayNode('Sign');
    const sprite = node.AddComponent(Sprite);
    const sign = node.AddComponent(I18NSpriteEmbelish);
    node.Parent = stage.Root;
    sign.SetSprite('Signs/Cat');
    sign.SetSpecialSprite('en', 'Signs/Lion');
    Wait();
    expect(sprite.Frame?.Path).toBe('Signs/Cat');
    Change('en');
    Wait();
    for (const flag of ['zh-cn', 'en']) Change(flag);
    Wait();
    expect(sprite.Frame?.Path).toBe('Signs/Lion');
    expect(assets.Count).toBe(1);
    node.Destroy();
    expect(assets.Count).toBe(0);
});

test('a language that cannot be loaded leaves the old one, and the last one asked for wins', () => {
    Change('fr');
    Wait();
    expect([I18nMgr.Instance.LangFlag, store.Get('LANGUAGE')]).toEqual(['zh-cn', '"zh-cn"']);
    Change('en');
    Change('zh-cn');
    Wait();
    expect([I18nMgr.Instance.LangFlag, store.Get('LANGUAGE')]).toEqual(['zh-cn', '"zh-cn"']);
});
