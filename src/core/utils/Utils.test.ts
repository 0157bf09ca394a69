import { expect, test } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { floatStrip, Number2String } from './NumberUtils';
import { MapToObj, objToNumberMap } from './ObjectUtils';
import { PathUtil } from './PathUtil';
import { LineUtility, PointInTriangle } from './PointUtil';
import { Shuffle } from './RandomUtil';
import { type Deserializable, Reader } from './Reader';
import { HexadecimalFormat, StringFormat } from './StringUtil';
import { FromUtf8, ToUtf8 } from './Utf8';
import { Writer } from './Writer';

test.each<[unknown, unknown]>([
    [StringFormat('{1} and {0}, {0}', 'x', 'y'), 'y and x, x'],
    [StringFormat('{0} {1}', '{1}'), '{1} {1}'],
    [HexadecimalFormat(255, 4), '0x00FF'],
    [HexadecimalFormat(255, 0, false), 'FF'],
    [Number2String(1234567), '1,234,567'],
    [Number2String(-123456), '-123,456'],
    [Number2String(123), '123'],
    [floatStrip(0.1 + 0.2), 0.3],
    [PathUtil.Combine('/a/', 'b/c', '/d'), 'a/b/c/d'],
])('%s', (result, expected) => {
    expect(result).toBe(expected);
});

test('lines that only touch do not cross, and a corner lies within its triangle', () => {
    const [a, b, c, d] = [
        { x: 0, y: 0 },
        { x: 2, y: 2 },
        { x: 0, y: 2 },
        { x: 2, y: 0 },
    ];
    expect(LineUtility.LineIntersect(a, b, c, d)).toBe(true);
    expect(LineUtility.LineIntersect(a, b, b, c)).toBe(false);
    expect([a, { x: 0.5, y: 1 }, d].map((point) => PointInTriangle(point, a, b, c))).toEqual([true, true, false]);
});

test('a draw gives different members of the list', () => {
    StartEngine(new HeadlessHost());
    const list = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
    const drawn = Shuffle(list, 3);
    expect(new Set(drawn).size).toBe(3);
    expect(list.toSorted((a, b) => a - b)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
});

test('a map with numbers for keys survives JSON', () => {
    const map = new Map([
        [10, 'b'],
        [2, 'a'],
    ]);
    expect([...objToNumberMap(JSON.parse(JSON.stringify(MapToObj(map))))]).toEqual([
        [2, 'a'],
        [10, 'b'],
    ]);
});

test('text is written as everybody writes it, and bytes that are none do no harm', () => {
    const text = 'a\u007f\u0080é߿ࠀ灯\uffff𐀀🏮';
    expect(ToUtf8(text)).toEqual(new Uint8Array(new TextEncoder().encode(text)));
    expect(FromUtf8(ToUtf8(text))).toBe(text);
    expect(FromUtf8(Uint8Array.of(97, 0x80, 98, 0xff))).toMatch(/^a�b/);
});

class Coin {
    constructor(public worth = 0) {}

    Serialize(writer: Writer) {
        writer.WriteNumber(this.worth);
    }

    Deserialize(reader: Reader) {
        this.worth = reader.ReadNumber();
    }
}

test('bytes are read back as they were written, also past the first buffer', () => {
    const long = '半'.repeat(1000);
    const writer = new Writer();
    writer.WriteNumber(0.5);
    writer.WriteString(long);
    writer.WriteBoolean(true);
    writer.WriteIterable([[1, 2], []]);
    writer.WriteIterable([new Coin(5), new Coin(7)]);
    writer.WriteSerializable(null);
    writer.WriteIterable(null);
    const reader = new Reader(writer.Finish());
    const coin: Deserializable<Coin> = Coin;
    expect([reader.ReadNumber(), reader.ReadString(), reader.ReadBoolean()]).toEqual([0.5, long, true]);
    expect(reader.ReadIterable()).toEqual([[1, 2], []]);
    expect(reader.ReadIterable(coin)).toEqual([new Coin(5), new Coin(7)]);
    expect([reader.ReadSerializable(coin), reader.ReadIterable()]).toEqual([null, null]);
    expect(() => reader.ReadIterable()).toThrow('Out of bound');
});
