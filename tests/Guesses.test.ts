import { expect, test } from 'vitest';
import { C4 } from '../src/chapters/chapter4/C4';
import { StartAt } from './player/Saves';
import { Listen } from './player/Steps';
import { Chapter4 } from './walks/Chapter4';
import { OpenComputer } from './walks/LingRoomA';
import { EndOf, PlayOn, type Turn } from './walks/Story';

/** Each lock is opened as soon as its answer can be entered, long before its clue is seen. */
test.each([
    ['guesses the station', ['OpenPainting', 'RestorePower'], ['TakeBeautyLamp', 'OpenBookcase']],
    ['knows the bookcase', ['OpenBookcase', 'TakeCompasses', 'OpenPainting'], ['DrawMapCircles', 'RestorePower']],
] as const)(
    'whoever knows all answers of chapter 4 and %s misses nothing, and comes to its end',
    async (_, inTheDark, later) => {
        const player = await StartAt('TakeBouquetAndUmbrella');
        const solve = async (...turns: readonly (keyof typeof Chapter4)[]) => {
            for (const turn of turns) {
                await Listen(player);
                await Chapter4[turn].Do(player);
            }
        };
        await solve('OpenBlackBox', 'OpenProjector', 'OpenAlbum', 'OpenStudioClock');
        await PlayOn(player, 'TakeSerum');
        await solve('OpenDeskDrawer', 'TakeSerum', 'TakeTestTubes', 'OpenPendulumClock');
        await PlayOn(player, 'TakeBeautyLamp');
        while (!C4.Told('HiddenPowerBox')) await Listen(player);
        await solve(...inTheDark);
        const turns: Turn[] = [];
        const write = async (turn: Turn) => {
            turns.push(turn);
        };
        await PlayOn(player, 'TakeScissorsAndBowl', write);
        await solve('TakeBasket');
        await OpenComputer(player);
        await player.Tap('MediaBtn');
        await player.Read('未检测到音频');
        await PlayOn(player, EndOf('Chapter4'), write);
        expect(turns).toEqual(expect.arrayContaining([...later, 'CallCatHome', 'RecordCat', 'RestoreRecording']));
        await player.Close();
    },
);
