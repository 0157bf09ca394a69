import { expect, test } from 'vitest';
import { SimpleProgressDeserialize, SimpleProgressSerialize } from './ProgressUtility';

class Record {
    step = 0;
    open = false;
    note = 'none';
    keys: number[] = [];
    seen = new Set<number>([9]);
    Handler = () => {};
}

test('a record comes back from its text', () => {
    const record = new Record();
    Object.assign(record, { step: 3, open: true, keys: [1, 2], seen: new Set([5, 4]) });
    const text = SimpleProgressSerialize(record);
    expect(text).toBe('{"step":3,"open":true,"note":"none","keys":[1,2],"seen":[5,4]}');
    const loaded = new Record();
    SimpleProgressDeserialize(loaded, text);
    expect(SimpleProgressSerialize(loaded)).toBe(text);
});

test('a text that lacks or distorts fields does no harm', () => {
    const record = new Record();
    SimpleProgressDeserialize(record, '{"step":"3","open":null,"Handler":1,"other":2,"__proto__":{"note":"x"}}');
    expect(SimpleProgressSerialize(record)).toBe('{"step":0,"open":false,"note":"none","keys":[],"seen":[]}');
    expect(record.Handler).toBeTypeOf('function');
    expect(record).not.toHaveProperty('other');
});
