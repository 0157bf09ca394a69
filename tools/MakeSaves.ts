import { spawn } from 'node:child_process';

/** Plays the story as far as it goes, in a program of its own: what can be played changes while a server runs. */
export function MakeSaves() {
    return new Promise<void>((done) => {
        const game = spawn(process.execPath, ['--import', 'tsx', 'tools/saves.ts'], { stdio: 'inherit' });
        game.on('close', () => done());
    });
}
