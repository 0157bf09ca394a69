import { resolve } from 'node:path';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** The walks take longest: begun last, they would go on alone when all else is done. */
class WalksFirst extends BaseSequencer {
    override async sort(files: TestSpecification[]) {
        const sorted = await super.sort(files);
        const isWalk = ({ moduleId }: TestSpecification) => /\/tests\/walks\//.test(moduleId);
        return [...sorted.filter(isWalk), ...sorted.filter((file) => !isWalk(file))];
    }
}

export default defineConfig({
    // The desktop's runtime is nothing that a test can start.
    resolve: { alias: { electron: resolve('tests/Electron.ts') } },
    test: {
        sequence: { sequencer: WalksFirst },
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
