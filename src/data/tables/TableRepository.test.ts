import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ForgetSingletons } from '../../core/Singleton';
import { host, StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { Database } from './Database';
import { TableRepository } from './TableRepository';

class Fruit {
    Id = 0;
    _Name = '';
}
class FruitRepository extends TableRepository('FruitTable', Fruit) {}
class LostRepository extends TableRepository('LostTable', Fruit) {}

const table = '{"10":{"Id":10,"_Name":"pear"},"1_1":{"Id":"1_1"},"9":{"Id":9,"_Name":"plum","Seeds":1}}';
const entry = (file: string) => ({ kind: 'json', file });
const index = {
    dependencies: [],
    assets: { FruitTable: entry('FruitTable.json'), LostTable: entry('LostTable.json') },
};
const read: string[] = [];

beforeEach(() => {
    ForgetSingletons();
    read.length = 0;
    const files: Record<string, string> = {
        'JsonTable/index.json': JSON.stringify(index),
        'JsonTable/FruitTable.json': table,
    };
    StartEngine(
        new HeadlessHost(undefined, (path) => {
            read.push(path);
            return files[path] ?? null;
        }),
    );
});

afterEach(() => vi.restoreAllMocks());

function Wait() {
    for (let frame = 0; frame < 5; frame++) host.clock.Step(16);
}

test('rows are found by number or text, in the order of their keys, with all their columns', () => {
    FruitRepository.Instance.Preload();
    Wait();
    const fruits = FruitRepository.Instance;
    expect(fruits.GetByPk(9)).toBe(fruits.GetByPk('9'));
    expect(fruits.GetByPk(9)).toMatchObject({ _Name: 'plum', Seeds: 1 });
    expect(fruits.GetByPk(3)).toBeUndefined();
    expect(fruits.GetAll().map((row) => row.Id)).toEqual([9, 10, '1_1']);
    expect(LostRepository.Instance.GetAll()).toEqual([]);
});

test('a table is read once, however often it is asked for', () => {
    const first = Database.Instance.LoadTable('FruitTable');
    const second = Database.Instance.LoadTable('FruitTable');
    expect(() => Database.Instance.UnLoadTable('FruitTable')).toThrow('正在加载中');
    Wait();
    const third = Database.Instance.LoadTable('FruitTable');
    expect([first, second, third].map((load) => load.IsCompleted)).toEqual([true, true, true]);
    expect(third.GetResult()).toBe(first.GetResult());
    expect(read.filter((path) => path.endsWith('FruitTable.json'))).toHaveLength(1);
    Database.Instance.UnLoadTable('FruitTable');
    expect(() => Database.Instance.UnLoadTable('FruitTable')).toThrow('不存在此table');
});

test('a table that cannot be read is empty, and is tried again when it is asked for again', () => {
    const load = LostRepository.Instance.Preload();
    Wait();
    expect(load.Error).toBeInstanceOf(Error);
    expect(LostRepository.Instance.GetAll()).toEqual([]);
    expect(Database.Instance.LoadTable('LostTable')).not.toBe(load);
});
