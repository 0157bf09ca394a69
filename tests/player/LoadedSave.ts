import { ForgetSingletons } from '../../src/core/Singleton';
import { ArchiveDataMgr } from '../../src/data/save/ArchiveDataMgr';
import { tables } from '../../src/data/tables/TableRegisters';
import { StartEngine, stage } from '../../src/engine/Engine';
import { HeadlessHost, MemoryStore } from '../../src/engine/headless/HeadlessHost';
import { ReadBuiltAsset } from '../outside/DiskFiles';

/** A program without scenes that has its tables and the header of the save of "u1"; what it saves is in the store. */
export function StartWithSave(store = new MemoryStore()) {
    ForgetSingletons();
    StartEngine(new HeadlessHost(store, ReadBuiltAsset));
    const loads = tables.map((table) => table.Instance.Preload());
    for (let frame = 0; loads.some((load) => !load.IsCompleted); frame++) {
        if (frame > 100) throw new Error('The tables do not load');
        stage.Frame(1 / 60);
    }
    ArchiveDataMgr.Instance.Read('u1');
    return store;
}
