import { beforeAll, expect, test, vi } from 'vitest';
import { bundles } from '#bundles';
import { LoadAllScreenCode } from '../src/app/ScreenCode';
import { StartGame } from '../src/app/StartGame';
import type { FileSource } from '../src/engine/assets/PatientFiles';
import { PatientFiles } from '../src/engine/assets/PatientFiles';
import type { AssetFiles } from '../src/engine/Host';
import { HeadlessHost, MemoryStore } from '../src/engine/headless/HeadlessHost';
import { GuidanceDataMgr, NewGameGuideStep } from '../src/state/GuidanceDataMgr';
import { ReadBuiltAsset } from './outside/DiskFiles';
import { HeadlessHands } from './player/HeadlessHands';
import { Player } from './player/Play';
import { PlayOn } from './walks/Story';

type Answer = Error | string | undefined;

/** What a bad line makes of a file; nothing when it never answers. */
const faults: Readonly<Record<string, (text: string) => Answer>> = {
    missing: () => new Error('404'),
    'cut short': (text) => text.slice(0, -20),
    'a page about the network': () => '<!doctype html><title>Sign in</title>',
    silent: () => undefined,
};

/** A line on which a test answers, and which notes what the player was told to be missing. */
class BadLine extends HeadlessHost implements FileSource {
    override readonly files: AssetFiles = new PatientFiles(this.clock, this, this.system.missing, bundles);
    readonly asked = new Set<string>();
    readonly told = new Set<string>();
    readonly awaited = new Set<string>();

    constructor(
        store: MemoryStore,
        private readonly _answer: (path: string, text: string, isTold: boolean) => Answer,
    ) {
        super(store);
    }

    Fetch(path: string, done: (error: Error | null, text: string) => void) {
        this.asked.add(path);
        // The game does not wait for sounds.
        if (!path.endsWith('.sound')) this.awaited.add(path);
        if (this.system.missing.Has(path)) this.told.add(path);
        const text = ReadBuiltAsset(path) ?? '';
        const answer = this._answer(path, text, this.told.has(path));
        return this.clock.After(0, () => {
            if (answer === undefined) return;
            if (answer === text) this.awaited.delete(path);
            if (answer instanceof Error) done(answer, '');
            else done(null, answer);
        });
    }
}

/** Somebody who waits as long as something is still on its way. */
class PatientHands extends HeadlessHands {
    constructor(private readonly _line: BadLine) {
        super();
    }

    override async Pass(seconds: number) {
        await super.Pass(seconds);
        for (let waited = 0; waited < 60 && this.IsWaiting; waited += 0.1) await super.Pass(0.1);
    }

    private get IsWaiting() {
        return this._line.system.missing.Any || this._line.awaited.size > 0;
    }
}

beforeAll(LoadAllScreenCode);

test.each(Object.entries(faults))(
    'each file of the opening %s: the player is told, and the game goes on',
    async (_, spoil) => {
        const line = new BadLine(new MemoryStore(), (_path, text, isTold) => (isTold ? text : spoil(text)));
        const game = StartGame(line);
        await PlayOn(new Player(new PatientHands(line)), 'PowerUp');
        const needed = [...line.asked].filter((path) => !path.endsWith('.sound'));
        expect(needed.filter((path) => !line.told.has(path))).toEqual([]);
        expect(needed.length).toBeGreaterThan(30);
        expect(line.system.missing.Any).toBe(false);
        game.Destroy();
    },
);

test('a wall that never arrives takes no step of the tutorial along', async () => {
    const store = new MemoryStore();
    StartGame(new BadLine(store, (path, text) => (/Bedchamber_W2\.json/.test(path) ? undefined : text)));
    await expect(PlayOn(new Player(new HeadlessHands()), 'PowerUp')).rejects.toThrow('nothing is left to do');
    expect(GuidanceDataMgr.Instance.NewGameStep).toBe(NewGameGuideStep.LEFT_FAR);
    await PlayOn(await HeadlessHands.Start(store), 'PowerUp');
});

test('what this version of the game does not have is not waited for', () => {
    const line = new BadLine(new MemoryStore(), (_path, text) => text);
    const done = vi.fn();
    line.files.ReadText('Nowhere/index.json', done);
    line.clock.Step(16);
    expect(done).toHaveBeenCalledTimes(1);
    expect([line.asked.size, line.system.missing.Any]).toEqual([0, false]);
});
