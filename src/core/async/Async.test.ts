import { beforeEach, expect, test, vi } from 'vitest';
import { Log } from '../Log';
import { Async } from './Async';
import { AsyncGroup, AsyncGroupError } from './AsyncGroup';
import { AsyncResult } from './AsyncResult';

class Work extends Async {
    Advance(progress: number) {
        this._progress = progress;
    }

    Fail(message: string) {
        this.Error = new Error(message);
        this.Completed();
    }
}

const logged = vi.spyOn(Log, 'Error').mockImplementation(() => {});
beforeEach(() => logged.mockClear());

function GroupOf(...members: Async[]) {
    const group = new AsyncGroup();
    for (const member of members) group.AddAsync(member);
    return group;
}

test('callbacks hear before the groups, once each, and at once when it is over', () => {
    const heard: string[] = [];
    const work = new Work();
    const group = GroupOf(work);
    group.On(() => heard.push('group'));
    group.End();
    work.OnListener({ OnAsyncCompleted: () => heard.push('too late to be first') }, -1);
    work.On(() => heard.push('first')).On(() => heard.push('second'));
    work.Completed();
    work.Completed();
    work.On((same) => heard.push(`again: ${same === work}`));
    expect(heard).toEqual(['first', 'second', 'group', 'too late to be first', 'again: true']);
});

test('a listener below 0 that came first hears first', () => {
    const heard: string[] = [];
    const work = new Async().OnListener({ OnAsyncCompleted: () => heard.push('listener') }, -1);
    work.On(() => heard.push('callback')).Completed();
    expect(heard).toEqual(['listener', 'callback']);
});

test('a callback that throws is logged and the others still hear', () => {
    const heard: string[] = [];
    const work = new Async();
    work.On(function Broken() {
        throw new Error('oh');
    });
    GroupOf(work)
        .On(() => heard.push('group'))
        .End();
    work.On(() => heard.push('next')).Completed();
    expect(heard).toEqual(['next', 'group']);
    expect(logged).toHaveBeenCalledOnce();
    expect(logged.mock.calls[0][0]).toMatch(
        /^AsyncListenerOperation\.OnCompleted error: oh\nstack:.*\nfunction: Broken$/s,
    );
});

test('who unsubscribed or was cleared hears nothing', () => {
    const heard: string[] = [];
    const off = () => heard.push('off');
    const work = new Async().On(off).On(() => heard.push('stays'));
    work.Off(off).Completed();
    const cleared = new Async().On(() => heard.push('cleared'));
    cleared.Clear();
    cleared.Completed();
    expect(heard).toEqual(['stays']);
    expect(cleared.IsCompleted).toBe(true);
});

test('a group waits for its end and for all, and gathers what went wrong', () => {
    const [one, two, three] = [new Work(), new Work(), new Work()];
    const group = GroupOf(one, two);
    two.Fail('two');
    group.End();
    group.AddAsync(three);
    one.Fail('one');
    expect(group.IsCompleted).toBe(false);
    three.Completed();
    expect(group.IsCompleted).toBe(true);
    expect(group.Error).toBeInstanceOf(AsyncGroupError);
    expect((group.Error as AsyncGroupError).errors.map((error) => error.message)).toEqual(['two', 'one']);
});

test('an empty group ends at once, and one whose last member is taken out', () => {
    const empty = new AsyncGroup();
    empty.End();
    expect(empty.IsCompleted).toBe(true);

    const work = new Work();
    const group = GroupOf(work);
    group.End();
    group.RemoveAsync(work);
    work.Fail('no longer its concern');
    expect(group.IsCompleted).toBe(true);
    expect(group.Error).toBeUndefined();
});

test('progress counts finished members as 1', () => {
    const members = [new Work(), new Work(), new Work()];
    const group = GroupOf(...members);
    members[0].Completed();
    members[1].Advance(0.5);
    members[2].Advance(0.5);
    expect(group.Progress).toBeCloseTo(2 / 3);
});

test.each([
    ['a value', () => 0, 0, undefined, 0],
    ['an error', () => new Error('no'), undefined, 'no', 0],
    ['a throw', () => JSON.parse('{'), undefined, expect.any(String), 0],
    ['nothing', () => undefined, undefined, undefined, 1],
])('a result from %s', (_what, produce: () => unknown, result, error, lines) => {
    const run = new AsyncResult<unknown>();
    run.Run(produce);
    expect(run.IsCompleted).toBe(true);
    expect(run.Result).toBe(result);
    expect(run.Error?.message).toEqual(error);
    expect(logged).toHaveBeenCalledTimes(lines);
});
