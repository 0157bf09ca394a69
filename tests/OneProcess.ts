import { afterAll, vi } from 'vitest';
import { ForgetSingletons } from '../src/core/Singleton';

// The files of tests run one after the other in the same process: nothing of one may reach the next.
ForgetSingletons();
afterAll(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
});
