import { expect, test } from 'vitest';
import { NextStep, type Talk } from './NextStep';

/** The flows as far as they matter here: 1 and 4 ask something, and 12 leads back to 6. */
function flowOf(Id: number) {
    const Options = { 1: [1, 2], 4: [5, 6] }[Id] ?? [];
    return Id ? { Id, Options, NextFlow: Id === 12 ? 6 : 0, StartIdx: 0, EndIdx: 0 } : undefined;
}

const begun: Talk = {
    flows: [],
    hasReadMails: false,
    isInFront: true,
    plans: 'none',
    hasWondered: false,
    isCaught: false,
    isChipGone: false,
};
const warned: Talk = { ...begun, flows: [1, 2, 4, 9, 10], plans: 'posted', hasWondered: true };

test.each<[string, Partial<Talk>, unknown]>([
    ['a greeting', {}, { says: 1 }],
    ['a question', { flows: [1] }, 'Answer'],
    ['three letters to read', { flows: [1, 2] }, 'Mails'],
    [
        'still the letters, as long as they cover the chat',
        { flows: [1, 2], hasReadMails: true, isInFront: false },
        'Mails',
    ],
    ['the questions about them', { flows: [1, 2], hasReadMails: true }, { says: 4 }],
    ['the way back from a wrong answer', { flows: [1, 2, 4, 12] }, { says: 6 }],
    ['the plans', { flows: [1, 2, 4, 9] }, 'GivePlans'],
    ['their way into the live room', { flows: [1, 2, 4, 9], plans: 'held' }, 'PostPlans'],
    ['nobody who answers', { flows: [1, 2, 4, 9], plans: 'posted' }, 'Wonder'],
    ['a warning', { ...warned, flows: [1, 2, 4, 9] }, { says: 10 }],
    ['the director', warned, 'Caught'],
    ['the cat, also for whoever missed him', { ...warned, isCaught: true }, 'CatComes'],
    ['a farewell', { ...warned, isCaught: true, isChipGone: true }, { says: 11 }],
    [
        'the way into the broadcast',
        { ...warned, flows: [...warned.flows, 11], isCaught: true, isChipGone: true },
        'Leave',
    ],
])('next comes %s', (_, talk, step) => {
    expect(NextStep({ ...begun, ...talk }, flowOf)).toEqual(step);
});
