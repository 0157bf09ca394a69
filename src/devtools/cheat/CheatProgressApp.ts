import type { CheatProgressAppModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { ToError } from '../../core/ToError';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { FormatArchiveKey } from '../../data/save/ArchiveKeys';
import { Persistence } from '../../data/save/Persistence';
import { PersistenceKeys } from '../../data/save/PersistenceKeys';
import { host } from '../../engine/Engine';
import { ArchiveWriter } from '../../services/save/ArchiveWriter';
import { UserDataMgr } from '../../state/UserDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { SceneKeys } from '../../view/SceneKeys';
import { Toast } from '../../view/Toast';

const { APP_INFO, AD_INFO, PHONE_INFO, STORY_INFO } = PersistenceKeys;
const { CHAPTER1_INFO, CHAPTER2_INFO, CHAPTER3_INFO, CHAPTER4_INFO, CHAPTER5_INFO } = PersistenceKeys;

/** Which record each button shows. */
const keys = {
    ProgressApp: APP_INFO,
    ProgressAd: AD_INFO,
    ProgressC1: CHAPTER1_INFO,
    ProgressC2: CHAPTER2_INFO,
    ProgressC3: CHAPTER3_INFO,
    ProgressC4: CHAPTER4_INFO,
    ProgressC5: CHAPTER5_INFO,
    ProgressPhone: PHONE_INFO,
    ProgressStory: STORY_INFO,
} as const;

/** The stored save, record by record, as text to be changed. */
export class CheatProgressAppCtrl extends ApplicationCtrl<CheatProgressAppModel> {
    private _key?: string;

    /** No room may run while its record changes under it. */
    OnShow() {
        for (const [button, key] of Object.entries(keys)) {
            this.OnClick(button as keyof typeof keys, () => this.FormatJson(key));
        }
        this.OnClick('ProgressSaveBtn', this.OnProgressSave);
        Toast('游戏内修改存档，可能会导致不可预知的问题。所以直接返回登录场景');
        this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene);
        this.FormatJson(APP_INFO);
    }

    private FormatJson(key: string) {
        if (!IsOwnArchive()) return;
        this._key = key;
        let value: unknown = host.store.Get(FormatArchiveKey(key)) ?? '{}';
        for (let layer = WRCount(key); layer > 0 && typeof value === 'string'; layer--) value = JSON.parse(value);
        this.ViewModel.ProgressInput.Text = JSON.stringify(value, null, '\t');
    }

    private OnProgressSave() {
        if (this._key === undefined) return;
        try {
            let value: unknown = JSON.parse(this.ViewModel.ProgressInput.Text);
            for (let layer = WRCount(this._key); layer > 1; layer--) value = JSON.stringify(value);
            if (!IsOwnArchive()) return;
            Persistence.Write(FormatArchiveKey(this._key), value);
            EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_LOCAL_CHECK);
            // Unsigned, it would give way to its copy at the next start.
            new ArchiveWriter().Sign();
            Toast('存档保存成功');
        } catch (thrown) {
            const { message, stack } = ToError(thrown);
            console.error(`Message:${message}, Stack:${stack}`);
            Toast('存档保存失败');
        }
    }
}

/** Most records are a JSON text within a JSON text. */
function WRCount(key: string) {
    return key === STORY_INFO ? 1 : 2;
}

function IsOwnArchive() {
    const { UserId } = UserDataMgr.Instance;
    if (ArchiveDataMgr.Instance.Valid(UserId)) return true;
    Log.Error(`Read Archive Error, uid不一致, 登录Uid:${UserId}, 存档Uid:${ArchiveDataMgr.Instance.UserId}`);
    return false;
}
