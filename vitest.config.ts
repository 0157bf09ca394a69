import { defineConfig } from 'vitest/config';

export default defineConfig({
    test: {
        silent: 'passed-only',
        globalSetup: 'tests/BuildPage.ts',
        include: ['src/**/*.test.ts', 'tools/**/*.test.ts', 'tests/**/*.test.ts'],
    },
});
