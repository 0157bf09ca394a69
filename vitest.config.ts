import { defineConfig } from 'vitest/config';

export default defineConfig({
    test: {
        silent: 'passed-only',
        globalSetup: 'tests/BuildPage.ts',
        // The game loads once for all files of a process.
        isolate: false,
        setupFiles: 'tests/OneProcess.ts',
        // A play of two seconds takes ten on a busy machine.
        testTimeout: 30_000,
        include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'tests/**/*.test.ts'],
    },
});
