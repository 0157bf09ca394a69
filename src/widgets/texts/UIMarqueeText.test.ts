import { expect, test } from 'vitest';
import { ClockType } from '../../core/time/Clock';
import { TimerMgr } from '../../core/time/TimerMgr';
import { AddControl, AddNode, Frames, StartBench } from '../TestBench';
import { UILabel } from './UILabel';
import { UIMarqueeText } from './UIMarqueeText';

test('announcements take turns as often as they want, and one stays until its time is over', () => {
    StartBench();
    const label = AddControl(UILabel);
    const marquee = AddControl(UIMarqueeText, { label, viewPort: AddNode('window'), speed: 1000 });
    const told: string[] = [];
    marquee.Append([{ content: 'nobody listens', totalTimes: 1, endTimeMS: 0 }]);
    marquee.SetListener({
        OnEmpty: () => told.push('empty'),
        OnShown: (content, isLast) => told.push(isLast ? `${content}, last` : content),
    });
    TimerMgr.Instance.SetTime(ClockType.Server, 1000);
    marquee.Append([
        { content: 'twice', totalTimes: 2, endTimeMS: 0 },
        { content: 'for a while', totalTimes: -1, endTimeMS: 5000 },
    ]);
    // The first frame starts a component.
    for (let frames = 0; told.length < 4 && frames < 100; frames++) Frames(1, 0.1);
    TimerMgr.Instance.SetTime(ClockType.Server, 6000);
    for (let frames = 0; told.at(-1) !== 'empty' && frames < 100; frames++) Frames(1, 0.1);
    expect(told).toEqual(['for a while', 'twice', 'for a while', 'twice, last', 'for a while, last', 'empty']);
});

test('the text comes in at one side and leaves at the other', () => {
    StartBench();
    const label = AddControl(UILabel);
    const marquee = AddControl(UIMarqueeText, { label, viewPort: AddNode('window'), speed: 10 });
    marquee.SetListener({ OnEmpty: () => {}, OnShown: () => {} });
    marquee.Append([{ content: 'news', totalTimes: 1, endTimeMS: 0 }]);
    Frames(2, 0.1);
    const start = (100 + label.Node.Width) / 2;
    expect(label.Node.X).toBeLessThanOrEqual(start);
    expect(label.Node.X).toBeGreaterThan(start - 3);
});
