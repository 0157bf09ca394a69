import { readFileSync } from 'node:fs';
import { describe, expect, test } from 'vitest';
import { ReadRecipe } from '../src/engine/synth/Recipe';
import { Measure } from '../src/engine/synth/Synth';
import { Judge, SoundFiles } from './sound';

describe('every sound of the game', () => {
    test.each(SoundFiles())('%s', (file) => {
        const recipe = readFileSync(file, 'utf8');
        const sound = Judge(recipe);
        expect(sound.length).toBeCloseTo(Measure(recipe).duration, 4);
        expect(sound.peak, 'clips').toBeLessThan(0.89);
        expect(sound.loudness, 'softer than it asks to be').toBeGreaterThan(ReadRecipe(recipe).loudness - 1);
        expect(sound.loudness, 'hardly heard').toBeGreaterThan(-27);
        expect(sound.loudness, 'louder than the others').toBeLessThan(-15);
        // The voices of the rhythm game play together; some of them rest at first.
        if (!file.includes('MusicGame')) expect(sound.silenceBefore, 'comes late').toBeLessThan(0.15);
        expect(sound.seam, 'clicks where it begins anew').toBeLessThan(0.002);
    });
});
