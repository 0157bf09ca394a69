import { expect, test, vi } from 'vitest';
import { EventDefine } from './EventDefine';
import { EventDispatcher } from './EventDispatcher';
import { EventSingle } from './EventSingle';

interface Arguments {
    tea: [cups: number];
}

class Guest {
    cups = 0;

    OnTea(cups: number) {
        this.cups += cups;
    }
}

test('every subscription is called on its caller, until caller and listener unsubscribe', () => {
    const bus = new EventDispatcher<'tea', Arguments>();
    const [ann, ben] = [new Guest(), new Guest()];
    expect(bus.Dispatch('tea', 1)).toBe(false);
    bus.On('tea', ann, ann.OnTea).On('tea', ann, ann.OnTea).On('tea', ben, ben.OnTea);
    expect(bus.Dispatch('tea', 1)).toBe(true);
    bus.Off('tea', ann, ann.OnTea);
    bus.Dispatch('tea', 1);
    expect([ann.cups, ben.cups]).toEqual([2, 2]);
});

test('who hears is settled when the event is raised', () => {
    const bus = new EventDispatcher<'tea'>();
    const heard: string[] = [];
    const late = () => heard.push('late');
    const second = () => heard.push('second');
    const first = () => {
        heard.push('first');
        bus.Off('tea', null, second).Off('tea', null, first).On('tea', null, late);
    };
    bus.On('tea', null, first).On('tea', null, second);
    bus.Dispatch('tea');
    expect(heard).toEqual(['first', 'second']);
    bus.Dispatch('tea');
    expect(heard).toEqual(['first', 'second', 'late']);
});

test('a listener that throws is told to the console alone, and the next one hears', () => {
    const print = vi.spyOn(console, 'error').mockImplementation(() => {});
    const uploaded = vi.fn();
    EventSingle.Instance.On(EventDefine.LOG_UPLOAD, null, uploaded);
    const next = vi.fn();
    EventSingle.Instance.On(EventDefine.TOAST, null, () => {
        throw new Error('spilt');
    });
    EventSingle.Instance.On(EventDefine.TOAST, null, next);
    expect(EventSingle.Instance.Dispatch(EventDefine.TOAST, 'hello')).toBe(true);
    expect(next).toHaveBeenCalledWith('hello');
    expect(print).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/^Event error: spilt\nstack: /));
    expect(uploaded).not.toHaveBeenCalled();
});
