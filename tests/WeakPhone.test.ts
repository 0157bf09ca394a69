import { expect, test } from 'vitest';
import { PhoneHands } from '../tools/PhoneHands';
import { PlayOn } from './walks/Story';

/** `npm run bench` looks at the whole game. */
test('on a weak phone no picture is seen later than what it belongs to', async () => {
    const { hands, player } = await PhoneHands.Open();
    await PlayOn(player, 'LayMat');
    expect([hands.Late.Count, hands.Late.Longest]).toEqual([0, 0]);
    await player.Close();
});
