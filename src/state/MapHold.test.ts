import { beforeEach, expect, test } from 'vitest';
import { StartWithSave } from '../../tests/player/LoadedSave';
import { AppDataMgr } from './AppDataMgr';

beforeEach(() => {
    StartWithSave();
});

test('the map opens when the last who holds it lets go, also after a restart', () => {
    const app = AppDataMgr.Instance;
    app.HoldMap('PowerCut');
    app.HoldMap('CatRecording');
    app.FreeMap('PowerCut');
    app.Write();
    app.Reset();
    app.Read();
    expect(app.NeedFreezeMap).toBe(true);
    app.FreeMap('CatRecording');
    expect(app.NeedFreezeMap).toBe(false);
});
