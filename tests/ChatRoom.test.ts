import { expect, test } from 'vitest';
import { BrowserHands } from './player/BrowserHands';
import { SaveAt } from './player/Saves';
import { PlayOn } from './walks/Story';

test('the first talk, and all that follows in the corridor, with a real pointer', async () => {
    const store = await SaveAt('Corridor');
    const { hands, player } = await BrowserHands.Start();
    await hands.Remember(store);
    await player.Continue();
    await PlayOn(player, 'OpenComputer');
    await player.See('C1RecordingStudio_W1');
    expect(hands.errors).toEqual([]);
    await player.Close();
});
