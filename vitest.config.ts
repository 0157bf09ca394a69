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
        // So may a browser be late once; a fault fails twice, and the report names what was tried again.
        retry: 1,
        include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'tests/**/*.test.ts'],
    },
});
