import { expect, test } from 'vitest';
import { type SDKVoid, StubAwait, Tasker } from './Tasker';

/** Awaits a task, and writes down what it tells. */
function Hear(task: Tasker<unknown>, told: unknown[] = [], also: (outcome: string) => void = () => {}) {
    const hear = (outcome: string) => (value?: unknown) => {
        told.push(value === undefined ? outcome : `${outcome} ${value instanceof Error ? value.message : value}`);
        also(outcome);
    };
    task.await(new StubAwait({ onSuccess: hear('got'), onError: hear('failed'), onCancel: hear('cancelled') }));
    return told;
}

/** A task that answers when the test wants it. */
function Later<T>() {
    const waiting: ((value: T) => void)[] = [];
    return { task: () => Tasker.empty().hookMap<T>((_, resolve) => waiting.push(resolve)), waiting };
}

const again = () => Tasker.empty();
const once = (edition: number) => (after: (task: Tasker<SDKVoid>) => void, end: () => void) =>
    edition === 0 ? after(again()) : end();

/** Fails until it has run `times`. */
function Fails(times: number) {
    let runs = 0;
    return Tasker.just2(() => {
        if (++runs <= times) throw new Error(`${runs}`);
        return `run ${runs}`;
    });
}

test.each<[string, () => unknown[], unknown[]]>([
    ['a value arrives before await returns', () => Hear(Tasker.just(5)), ['got 5']],
    ['an error does, too', () => Hear(Tasker.error('e')), ['failed e']],
    [
        'a link that has delivered says nothing more',
        () => {
            const task = Tasker.just(5).map((five) => five + 1);
            return Hear(task, Hear(task));
        },
        ['got 6'],
    ],
    [
        'nor when it is awaited again from inside its own answer',
        () => {
            const task = Tasker.just(5);
            const told: unknown[] = [];
            return Hear(task, told, () => Hear(task, told));
        },
        ['got 5'],
    ],
    [
        'only the first answer of an operator counts',
        () =>
            Hear(
                Tasker.empty().hookMap((_, resolve, reject) => {
                    resolve(1);
                    reject(2);
                    throw new Error('3');
                }),
            ),
        ['got 1'],
    ],
    ['what a mapping throws is the error', () => Hear(Fails(1).whenError(() => 'named')), ['failed named']],
    ['one retry saves one failure', () => Hear(Fails(1).whenErrorRetry(once)), ['got run 2']],
    [
        'and not two, and what follows still runs',
        () =>
            Hear(
                Fails(2)
                    .whenErrorRetry(once)
                    .whenError((error) => `after ${(error as Error).message}`),
            ),
        ['failed after 2'],
    ],
    [
        'a retry that cannot be prepared fails with that',
        () => Hear(Fails(1).whenErrorRetry(() => (after) => after(Tasker.error('no token')))),
        ['failed no token'],
    ],
    [
        'a retry may answer late',
        () => {
            const { task, waiting } = Later<string>();
            const told = Hear(
                Tasker.from2(task)
                    .map((text) => {
                        if (text === 'bad') throw new Error(text);
                        return text;
                    })
                    .whenErrorRetry(once),
            );
            waiting[0]('bad');
            told.push('waits');
            waiting[1]('good');
            waiting[0]('too late');
            return told;
        },
        ['waits', 'got good'],
    ],
    [
        'a value may take the place of an error',
        () => Hear(Fails(1).whenErrorPass(() => (after) => after(Tasker.just('instead')))),
        ['got instead'],
    ],
    ['a success can be repeated', () => Hear(Fails(0).whenRepeat(once)), ['got run 2']],
    [
        'a restart asks the same task in vain, and a factory for a new one',
        () => {
            const told = Hear(Tasker.from(Tasker.just(1)).whenRepeat(once));
            return Hear(Tasker.from2(() => Tasker.just(2)).whenRepeat(once), told);
        },
        ['got 2'],
    ],
    [
        'what is under way does not begin again for another',
        () => {
            const { task, waiting } = Later<string>();
            const link = Tasker.from2(task);
            const told = Hear(link);
            Hear(link, told);
            for (const answer of waiting) answer('once');
            return told;
        },
        ['got once'],
    ],
    [
        'a chain that is disposed cancels, at once or when the answer comes',
        () => {
            const { task, waiting } = Later<string>();
            const link = Tasker.from2(task);
            const told = Hear(link);
            link.dispose();
            told.push('waits');
            waiting[0]('unheard');
            return Hear(link.map(String), told);
        },
        ['waits', 'cancelled', 'cancelled'],
    ],
    [
        'a cancel inside a chain is its cancel',
        () => {
            const inner = Tasker.just(1);
            inner.dispose();
            return Hear(Tasker.from2(() => inner).whenErrorRetry(once));
        },
        ['cancelled'],
    ],
    [
        'an awaiter that throws hears of it',
        () =>
            Hear(Tasker.just(1), [], (outcome) => {
                if (outcome === 'got') throw new Error('mine');
            }),
        ['got 1', 'failed mine'],
    ],
])('%s', (_, run, told) => expect(run()).toEqual(told));
