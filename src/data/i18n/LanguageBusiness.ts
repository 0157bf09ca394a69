import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { Persistence } from '../save/Persistence';
import { PersistenceKeys } from '../save/PersistenceKeys';
import { I18NComponentRegistry } from './I18NComponent';
import { I18nMgr } from './I18nMgr';

/** Begins in the language that the player chose last, and serves later changes. */
export class LanguageBusiness extends BaseBusiness {
    private _expected = '';

    override OnLoadAsync(group: AsyncGroup) {
        const flag = Persistence.ReadSetting(PersistenceKeys.LANGUAGE, 'zh-cn');
        Log.Info(`Current Language: ${flag}`);
        group.AddAsync(I18nMgr.Instance.SwitchTo(flag));
    }

    override OnEnable() {
        this.Listen(EventDefine.CHANGE_LANGUAGE, this.OnChange);
    }

    private OnChange(flag: string) {
        if (!I18nMgr.Instance.LangFlag) return;
        this._expected = flag;
        const load = I18nMgr.Instance.SwitchTo(flag);
        if (!load) this.OnChanged(flag);
        else load.On(() => !load.Error && this.OnChanged(flag));
    }

    private OnChanged(flag: string) {
        if (flag !== this._expected) return;
        this._expected = '';
        Persistence.Write(PersistenceKeys.LANGUAGE, flag);
        Log.Info(`Language Changed: ${flag}`);
        EventSingle.Instance.Dispatch(EventDefine.CHANGE_LANGUAGE_COMPLETED);
        I18NComponentRegistry.Instance.OnLanguageChanged();
    }
}
