import { readdirSync, readFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { AudioDefine, HintDefine, IdolDefine, ItemDefine, TargetDefine, TipDefine } from '#numbers';
import { AsyncGroup } from '../src/core/async/AsyncGroup';
import { ForgetSingletons } from '../src/core/Singleton';
import { EPolicyType } from '../src/data/EPolicyType';
import { PasswordDefine } from '../src/data/PasswordDefine';
import { KindOf } from '../src/data/save/Kind';
import { AudioTableRepository } from '../src/data/tables/AudioTables';
import { HintTableRepository } from '../src/data/tables/GameTables';
import { ItemNearViewTableRepository } from '../src/data/tables/ItemTables';
import { StoryRangeTableRepository } from '../src/data/tables/StoryTables';
import { TableRegisters, tables } from '../src/data/tables/TableRegisters';
import type { BundleIndex } from '../src/engine/Drawing';
import { host, StartEngine } from '../src/engine/Engine';
import { HeadlessHost } from '../src/engine/headless/HeadlessHost';
import { RowsOf } from '../src/game/systems/story/StoryRows';
import { UIKeys } from '../src/view/UIKeys';
import { ReadBuiltAsset } from './outside/DiskFiles';

/** Columns that name rows of another table: one or a list; `..` marks pairs of first and last. 0 names none. */
const references: Readonly<Record<string, string>> = {
    'AudioExtTable.Id': 'AudioTable',
    'EndingVideoTable.Items': 'ItemTable',
    'ExchangeItemTable.Id': 'ItemTable',
    'ExchangeItemTable.ExchangeId': 'ItemTable',
    'GuidanceTable.Steps': 'GuidanceStepTable',
    'GuidanceStepTable.GuideTip': 'GuidanceStepTipTable',
    'GuidanceStepTable.PlatformOffsetId': 'GuidanceStepPlatfromOffsetTable',
    'GuidanceStepTable.PlatformSizeId': 'GuidanceStepPlatfromSizeTable',
    'IllustratedRoleTable.Stickers': 'IllustratedStickerTable',
    'ItemDetailTable.Id': 'ItemTable',
    'ItemNearViewTable.itemId': 'ItemTable',
    'ItemNearViewTable.remark': 'TipTable',
    'ItemStoryTable.Id': 'ItemTable',
    'ItemStoryTable.StoryId': 'StoryRangeTable',
    'MusicGameGuidanceTable.Contents': '..MusicGameGuidanceContentTable',
    'PhoneChatConfigTable.Title': 'PhoneChatTable',
    'PhoneChatConfigTable.releaseMsg': 'PhoneChatTable',
    'PhoneChatConfigTable.ChatContent': '..PhoneChatTable',
    'PhoneChatTable.Items': 'ItemTable',
    'ReviewFlowTable.StartIdx': 'ReviewContentTable',
    'ReviewFlowTable.EndIdx': 'ReviewContentTable',
    'ReviewFlowTable.Options': 'ReviewOptionsTable',
    'ReviewFlowTable.NextFlow': 'ReviewFlowTable',
    'ReviewOptionsTable.Result': 'ReviewFlowTable',
    'ReviewOptionsTable.IdolId': 'IdolTable',
    'StoryOptionTable.Branch': '..StoryTable',
    'StoryOptionTable.Node': 'StoryTable',
    'StoryOptionTable.IdolId': 'IdolTable',
    'StoryRangeTable.From': 'StoryTable',
    'StoryRangeTable.To': 'StoryTable',
    'StoryTable.Options': 'StoryOptionTable',
    'StoryTable.Crowd': 'CrowdTable',
    'StoryTable.BGM': 'AudioTable',
};

/** The rows that code names, table by table. Hints are written with their chapters, dialogues have a test of their own. */
const named = {
    AudioTable: AudioDefine,
    IdolTable: IdolDefine,
    ItemTable: ItemDefine,
    PasswordTable: PasswordDefine,
    PolicyTable: EPolicyType,
    TargetTable: TargetDefine,
    TipTable: TipDefine,
};

interface Row {
    /** "StoryTable 503" */
    readonly place: string;
    readonly table: string;
    readonly row: object;
}

const rows: Row[] = [];

beforeAll(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost(undefined, ReadBuiltAsset));
    const group = new AsyncGroup();
    TableRegisters.Register(group);
    group.AddAsync(TableRegisters.LoadWords());
    group.End();
    for (let frame = 0; frame < 10 && !group.IsCompleted; frame++) host.clock.Step(16);
    expect(group.IsCompleted && group.Error).toBeUndefined();
    for (const { Instance } of tables) {
        for (const row of Instance.GetAll()) {
            const key = Object.values(row)[0];
            rows.push({ place: `${Instance.JsonFile} ${key}`, table: Instance.JsonFile, row });
        }
    }
});

function Find(table: string, key: string | number) {
    return tables.find(({ Instance }) => Instance.JsonFile === table)?.Instance.GetByPk(key);
}

test('every row stands under its own key and holds what its class declares', () => {
    const wrong = rows.flatMap(({ place, table, row }) => {
        const key = Object.values(row)[0] as string | number;
        const declared = new Map(Object.entries(new (row.constructor as new () => object)()));
        const columns = Object.entries(row).filter(([name, value]) => KindOf(value) !== KindOf(declared.get(name)));
        return [
            ...(Find(table, key) === row ? [] : [`${place} stands under another key`]),
            ...columns.map(([name, value]) => `${place}: ${name} is ${JSON.stringify(value)}`),
        ];
    });
    expect(wrong).toEqual([]);
});

test('every row that is named exists', () => {
    const lost = rows.flatMap(({ place, table, row }) =>
        Object.entries(row).flatMap(([column, value]) => {
            const target = references[`${table}.${column}`];
            if (!target) return [];
            const named = (Array.isArray(value) ? value : [value]).filter((key) => key && !(key < 0));
            const keys = target.startsWith('..') ? Spread(named) : named;
            const to = target.replace('..', '');
            return keys.filter((key) => !Find(to, key)).map((key) => `${place}: ${column} → ${to} ${key}`);
        }),
    );
    expect(lost).toEqual([]);
});

test('every row that code names exists, and every close-up that a table names', () => {
    const lost = Object.entries(named).flatMap(([table, define]) => {
        const keys = Object.values(define).filter((key) => typeof key === 'number' && key > 0);
        return keys.filter((key) => !Find(table, key)).map((key) => `${table} ${key}`);
    });
    const views = ItemNearViewTableRepository.Instance.GetAll().map((row) => row.keyName);
    expect([...lost, ...views.filter((name) => !(name in UIKeys))]).toEqual([]);
});

test('every dialogue has something to say', () => {
    const keys = StoryRangeTableRepository.Instance.GetAll().map((row) => row.StoryId);
    const silent = keys.filter((key) => !RowsOf(StoryRangeTableRepository.GetStoryRange(key) ?? 0).length);
    expect(silent).toEqual([]);
});

test('every picture, sound and text that is named exists', () => {
    const isThere = (path: string) => {
        const asset = path.replace(/\/spriteFrame$/, '');
        return PathsIn(asset.slice(0, asset.indexOf('/'))).includes(asset);
    };
    const lost = rows.flatMap(({ place, row }) => {
        const paths = Object.values(row).flat().filter(IsAssetPath);
        return paths.filter((path) => !isThere(path)).map((path) => `${place}: ${path}`);
    });
    expect(lost).toEqual([]);
});

test('no screen plays a sound that nobody has written yet', () => {
    const sources = ['src', 'assets'].flatMap((folder) =>
        readdirSync(folder, { recursive: true, encoding: 'utf8' })
            .filter((file) => /(?<!\.test)\.(ts|svg)$/.test(file))
            .map((file) => readFileSync(`${folder}/${file}`, 'utf8')),
    );
    const played = new Set(sources.flatMap((text) => text.match(/(?<=AUDIO_|"audioId": ?)\d+/g) ?? []));
    const silent = AudioTableRepository.Instance.GetAll().filter(({ Clip }) => /^Audio\/Common\/neutral/.test(Clip));
    expect(silent.filter(({ Id }) => played.has(`${Id}`)).map(({ Id, Discription }) => `${Id} ${Discription}`)).toEqual(
        [],
    );
});

/** 1, 3, 7, 8 names 1, 2, 3, 7 and 8; a last one without partner stands for itself. */
function Spread(pairs: readonly number[]) {
    const keys: number[] = [];
    for (let at = 0; at < pairs.length; at += 2) {
        const [first = 0, last = first] = pairs.slice(at, at + 2);
        for (let key = first; key <= last; key++) keys.push(key);
    }
    return keys;
}

function IsAssetPath(value: unknown): value is string {
    return typeof value === 'string' && /^[A-Z]\w*(\/[\w-]+)+$/.test(value);
}

const indexes = new Map<string, string[]>();

function PathsIn(bundle: string) {
    const known = indexes.get(bundle);
    if (known) return known;
    const index = JSON.parse(ReadBuiltAsset(`${bundle}/index.json`) ?? '{"assets":{}}') as BundleIndex;
    const paths = Object.keys(index.assets).map((path) => `${bundle}/${path}`);
    indexes.set(bundle, paths);
    return paths;
}

test('every hint has its picture, and words, few enough for the ticket', () => {
    const wrong = HintTableRepository.Instance.GetAll().filter(({ Id, _HintContent: words, HintSprite: picture }) => {
        const lines = words.split('\n').reduce((sum, part) => sum + Math.ceil(part.length / 15), 0);
        return Id !== HintDefine.Hint_4 && (!picture || words.length < 6 || words.length > 43 || lines > 4);
    });
    expect(wrong).toEqual([]);
});
