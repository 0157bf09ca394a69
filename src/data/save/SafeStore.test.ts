import { expect, test } from 'vitest';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost, MemoryStore } from '../../engine/headless/HeadlessHost';
import { Persistence } from './Persistence';

const keys = ['HEADER', 'PLACE', 'ITEMS', 'STORY'];

/** Tells after each change, and holds only so many characters. */
class Device extends MemoryStore {
    Room = Number.POSITIVE_INFINITY;
    Changed = () => {};

    get Used() {
        return this.Keys().reduce((sum, key) => sum + key.length + (this.Get(key) ?? '').length, 0);
    }

    override Set(key: string, text: string) {
        const before = this.Get(key);
        if (this.Used + text.length - (before === null ? -key.length : before.length) > this.Room)
            throw new Error('full');
        super.Set(key, text);
        this.Changed();
    }

    override Remove(key: string) {
        super.Remove(key);
        this.Changed();
    }

    Clone() {
        const copy = new Device();
        for (const key of this.Keys()) copy.Set(key, this.Get(key) ?? '');
        return copy;
    }
}

function start(device: Device) {
    ForgetSingletons();
    StartEngine(new HeadlessHost(device));
    Persistence.OpenSave('u1_');
}

/** Each evening leaves longer texts, so that a device may have room for some of them only. */
function save(evening: number) {
    Persistence.Together(() => {
        for (const key of keys) Persistence.Write(`u1_${key}`, `${evening}`.repeat(10 * evening));
    });
}

/** The evenings from which the texts are: one, if the save is whole. */
function evenings() {
    return [...new Set(keys.map((key) => Persistence.Read(`u1_${key}`, '').charAt(0)))];
}

test('wherever the power fails, a save is the old one or the new one', () => {
    const device = new Device();
    start(device);
    save(1);
    /** What is on the device after each write that `act` makes. */
    const cuts = (of: Device, act: () => void) => {
        const left: Device[] = [];
        of.Changed = () => left.push(of.Clone());
        act();
        return left;
    };
    const left = cuts(device, () => save(2));
    expect(left.length).toBeGreaterThan(keys.length);
    for (const rest of left) {
        // It may fail again while the next run makes up for it.
        for (const again of [...cuts(rest, () => start(rest)), rest]) {
            start(again);
            expect(evenings()).toEqual(['2']);
        }
    }
});

test('however little room the device has, a save is whole, and the game goes on with the newest', () => {
    const old = new Device();
    start(old);
    save(1);
    const results = new Set<string>();
    for (let room = old.Used - 20; room < old.Used + 400; room++) {
        const device = old.Clone();
        start(device);
        device.Room = room;
        for (const evening of [2, 3]) {
            save(evening);
            expect(evenings()).toEqual([`${evening}`]);
        }
        start(device);
        const [evening = '', ...others] = evenings();
        expect(others, `with room for ${room}`).toEqual([]);
        results.add(evening);
    }
    expect([...results]).toEqual(['1', '2', '3']);
});

test.each(keys)('%s may be lost, damaged, or emptied with all else while the game runs', (key) => {
    for (const damage of ['', '"3', '7']) {
        const device = new Device();
        start(device);
        save(3);
        if (damage) device.Set(`u1_${key}`, damage);
        else device.Remove(`u1_${key}`);
        start(device);
        expect(evenings()).toEqual(['3']);
        for (const other of device.Keys()) device.Remove(other);
        Persistence.OpenSave('u1_');
        expect(evenings()).toEqual(['3']);
        Persistence.Write('u1_OTHER', 1);
        start(device);
        expect(evenings()).toEqual(['3']);
    }
});
