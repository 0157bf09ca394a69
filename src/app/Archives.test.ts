import { beforeAll, expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { ReadBuiltAsset } from '../../tests/outside/DiskFiles';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { ArchiveDataMgr } from '../data/save/ArchiveDataMgr';
import { stage } from '../engine/Engine';
import { HeadlessHost, MemoryStore } from '../engine/headless/HeadlessHost';
import { ItemService } from '../game/systems/items/ItemService';
import { AppDataMgr } from '../state/AppDataMgr';
import { C1DataMgr } from '../state/C1DataMgr';
import { EC1ProgressDefine } from '../state/C1Progress';
import { CommonBit, CommonBitMgr } from '../state/CommonBitMgr';
import { ItemDataMgr } from '../state/ItemDataMgr';
import { LoadAllScreenCode } from './ScreenCode';
import { StartGame } from './StartGame';

beforeAll(LoadAllScreenCode);

function Frames(count: number) {
    for (let i = 0; i < count; i++) stage.Frame(1 / 60);
}

test('a second after a change the game can be killed, lose any of its texts, and goes on from there', () => {
    const store = new MemoryStore();
    const start = () => {
        StartGame(new HeadlessHost(store, ReadBuiltAsset));
        Frames(30);
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_DEFAULT_CHECK);
    };
    start();
    AppDataMgr.Instance.Scene = 'Chapter1Scene';
    ItemService.Instance.PickItem(ItemDefine.ITEM_7);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.POWER_UP);
    CommonBitMgr.Instance.UnLock(CommonBit.HEART);
    Frames(65);

    for (const lost of store.Keys()) {
        store.Remove(lost);
        start();
        expect(ArchiveDataMgr.Instance.HasArchive(), `without ${lost}`).toBe(true);
        expect(AppDataMgr.Instance.Scene).toBe('Chapter1Scene');
        expect(ItemDataMgr.Instance.Items).toEqual([ItemDefine.ITEM_7]);
        expect(C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.POWER_UP)).toBe(true);
        expect(CommonBitMgr.Instance.Has(CommonBit.HEART)).toBe(true);
    }
});
