import { expect, test } from 'vitest';
import { ClockHands, EDriveDirect, ENeedleType, OnDial } from './ClockHands';

const { Second, Minute, Hour } = ENeedleType;

function clock(drive: EDriveDirect, ...hands: ENeedleType[]) {
    const one = new ClockHands(
        hands.map((hand) => [hand, 0]),
        drive,
    );
    one.Set(6, 30);
    return one;
}

test.each([
    ['the minute hand takes the hour along', EDriveDirect.Parent, Minute, 360, [7, 30]],
    ['and back', EDriveDirect.Parent, Minute, -360 * 7, [11, 30]],
    ['not the other way round', EDriveDirect.Parent, Hour, 30, [7, 30]],
    ['unless it drives both', EDriveDirect.Double, Hour, 15, [7, 0]],
    ['or the faster ones alone', EDriveDirect.Child, Minute, 90, [6, 45]],
    ['or none', EDriveDirect.None, Minute, 360, [6, 30]],
])('%s', (_, drive, hand, degrees, time) => {
    const one = clock(drive, Minute, Hour);
    one.Turn(hand, degrees);
    expect([one.Read(Hour), one.Read(Minute)]).toEqual(time);
});

test('many small movements end on the mark, and a missing hand takes nobody along', () => {
    const one = clock(EDriveDirect.Double, Minute, Hour);
    for (let step = 0; step < 300; step++) one.Turn(Hour, 0.1);
    expect([one.Read(Hour), one.Read(Minute)]).toEqual([7, 30]);
    const two = clock(EDriveDirect.Parent, Second, Hour);
    two.Turn(Second, 360 * 60);
    expect(two.Read(Hour)).toBe(6);
});

test.each([
    [25, 238, 8],
    [25, 241, 8],
    [25, 254, 8],
    [25, 224, 7],
    [30, 239, 8],
    [30, 225, 7],
    [55, 236, 7],
])('at %i past, an hour hand that is left at %i degrees means %i o’clock', (minute, angle, hour) => {
    const one = clock(EDriveDirect.Parent, Minute, Hour);
    one.Set(6, minute);
    one.Turn(Hour, angle - one.DialAngle(Hour));
    one.Settle();
    expect([one.Read(Hour), one.Read(Minute)]).toEqual([hour, minute]);
});

test('an uneven dial stretches each hour', () => {
    const marks = [0, 30, 60, 90, 120, 150, 190, 223, 240, 270, 300, 330];
    expect([0, 180, 195, 345].map((angle) => OnDial(angle, marks))).toEqual([0, 190, 206.5, 345]);
});
