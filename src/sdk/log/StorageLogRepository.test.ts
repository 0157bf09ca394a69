import { expect, test } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { StorageLogRepository } from './StorageLogRepository';

test('what waits to be sent is the newest, survives a restart, and leaves when it has been sent', () => {
    const host = new HeadlessHost();
    StartEngine(host);
    host.store.Set('_log_repository_t', '[{"cut sho');
    for (let n = 0; n < 103; n++) new StorageLogRepository('t').put({ n });
    const repository = new StorageLogRepository('t');
    const batch = repository.get();
    expect([batch.length, batch[0], batch[99]]).toEqual([100, { n: 3 }, { n: 102 }]);
    repository.put({ n: 'x'.repeat(110_000) });
    repository.put({ n: 'late' });
    repository.clean(batch);
    expect(repository.get().map(({ n }) => String(n).length)).toEqual([110_000, 4]);
    // One that takes too much room has to leave before its time.
    repository.put({ n: 'next' });
    expect(repository.get()).toEqual([{ n: 'late' }, { n: 'next' }]);
});
