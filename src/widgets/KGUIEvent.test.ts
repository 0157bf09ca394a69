import { expect, test } from 'vitest';
import { KGUIEvent } from './KGUIEvent';

class Listener {
    readonly heard: string[] = [];

    Hear(word: string) {
        this.heard.push(word);
    }
}

test('a callback stands in the list once, with its last owner', () => {
    const event = new KGUIEvent<[string]>();
    const first = new Listener();
    const second = new Listener();
    event.on(Listener.prototype.Hear, first);
    event.on(Listener.prototype.Hear, second);
    event.dispatch('open');
    expect([event.count, first.heard, second.heard]).toEqual([1, [], ['open']]);
    event.off(Listener.prototype.Hear);
    event.dispatch('closed');
    expect(second.heard).toEqual(['open']);
});

test('the list may change while the news goes round', () => {
    const event = new KGUIEvent();
    const heard: string[] = [];
    const late = () => heard.push('late');
    const removed = () => heard.push('removed');
    event.on(() => {
        heard.push('first');
        event.off(removed);
        event.on(late);
    });
    event.on(removed);
    event.dispatch();
    expect(heard).toEqual(['first', 'late']);
});

test('a callback that throws ends the round', () => {
    const event = new KGUIEvent();
    let heard = false;
    event.on(() => {
        throw new Error('no');
    });
    event.on(() => {
        heard = true;
    });
    expect(() => event.dispatch()).toThrow('no');
    expect(heard).toBe(false);
});
