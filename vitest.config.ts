import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** Whole chapters take longest to play, then whatever opens a browser: begun last, they would go on alone at the end. */
function weigh({ moduleId }: TestSpecification) {
    if (moduleId.includes('/tests/walks/')) return 2;
    return /BrowserHands|OpenBrowser|Viewer/.test(readFileSync(moduleId, 'utf8')) ? 1 : 0;
}

class LongestFirst extends BaseSequencer {
    override async sort(files: TestSpecification[]) {
        const sorted = await super.sort(files);
        return sorted.sort((one, other) => weigh(other) - weigh(one));
    }
}

export default defineConfig({
    // The desktop's runtime is nothing that a test can start.
    resolve: { alias: { electron: resolve('tests/outside/Electron.ts') } },
    test: {
        sequence: { sequencer: LongestFirst },
        silent: 'passed-only',
        globalSetup: 'tests/BuildPage.ts',
        // The game loads once for all files of a process.
        isolate: false,
        setupFiles: 'tests/OneProcess.ts',
        // No test is timed: on a busy machine what takes seconds may take minutes. This only ends one that hangs.
        testTimeout: 600_000,
        hookTimeout: 600_000,
        expect: { poll: { timeout: 60_000 } },
        // A browser may fail once by itself; a fault fails twice, and the report names what was tried again.
        retry: 1,
        include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'tests/**/*.test.ts'],
    },
});
