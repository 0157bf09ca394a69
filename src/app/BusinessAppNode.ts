import { AudioBusiness } from '../audio/AudioBusiness';
import { AudioDataMgr } from '../audio/AudioDataMgr';
import type { BusinessGroup } from '../core/BusinessGroup';
import type { DataGroup } from '../core/DataGroup';
import { Node } from '../core/Node';
import { TimeBusiness } from '../core/time/TimeBusiness';
import { LanguageBusiness } from '../data/i18n/LanguageBusiness';
import { ArchiveDataMgr } from '../data/save/ArchiveDataMgr';
import { TableLoadBusiness } from '../data/tables/TableLoadBusiness';
import { PhoneBusiness } from '../game/phone/PhoneBusiness';
import { RankBusiness } from '../game/systems/RankBusiness';
import { LoadingBusiness } from '../overlays/LoadingBusiness';
import { QuestionBusiness } from '../overlays/QuestionBusiness';
import { ShadyTransitionBusiness } from '../overlays/ShadyTransitionBusiness';
import {
    AlertBusiness,
    AppUIBusiness,
    MaskBusiness,
    TipBusiness,
    ToastBusiness,
    WaitingBusiness,
} from '../overlays/StandingViews';
import { AchievementBusiness } from '../services/AchievementBusiness';
import { AdBusiness } from '../services/AdBusiness';
import { ClosingBusiness } from '../services/ClosingBusiness';
import { LogBusiness } from '../services/LogBusiness';
import { LoginChannelBusiness } from '../services/login/LoginChannelBusiness';
import { NetLoadingBusiness } from '../services/NetLoadingBusiness';
import { PreloadBusiness } from '../services/PreloadBusiness';
import { ShortcutBusiness } from '../services/ShortcutBusiness';
import { SystemBusiness } from '../services/SystemBusiness';
import { ArchiveBusiness } from '../services/save/ArchiveBusiness';
import { RemoteConfigBusiness } from '../services/update/RemoteConfigBusiness';
import { UserDataMgr } from '../state/UserDataMgr';
import { TransitionBusiness } from '../view/TransitionBusiness';
import { AppBussiness } from './AppBussiness';
import { RegisterArchives } from './Archives';
import { EntryBusiness } from './EntryBusiness';

/** What lives as long as the game runs. */
export class BusinessAppNode extends Node {
    protected override RegisterData(group: DataGroup) {
        group.Add(ArchiveDataMgr.Instance);
        group.Add(UserDataMgr.Instance);
        group.Add(AudioDataMgr.Instance);
        RegisterArchives();
    }

    /** The order is also that of their `OnEnable` and `OnDisable`. */
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new ShortcutBusiness());
        group.AddBusiness(new AppBussiness());
        group.AddBusiness(new PreloadBusiness());
        group.AddBusiness(new TableLoadBusiness());
        group.AddBusiness(new AudioBusiness());
        group.AddBusiness(new TipBusiness());
        group.AddBusiness(new ToastBusiness());
        group.AddBusiness(new LoadingBusiness());
        group.AddBusiness(new AlertBusiness());
        group.AddBusiness(new TimeBusiness());
        group.AddBusiness(new EntryBusiness());
        group.AddBusiness(new LanguageBusiness());
        group.AddBusiness(new AppUIBusiness());
        group.AddBusiness(new SystemBusiness());
        group.AddBusiness(new NetLoadingBusiness());
        group.AddBusiness(new MaskBusiness());
        group.AddBusiness(new AdBusiness());
        group.AddBusiness(new LoginChannelBusiness());
        group.AddBusiness(new TransitionBusiness());
        group.AddBusiness(new ShadyTransitionBusiness());
        group.AddBusiness(new PhoneBusiness());
        group.AddBusiness(new RankBusiness());
        group.AddBusiness(new AchievementBusiness());
        group.AddBusiness(new ArchiveBusiness());
        group.AddBusiness(new ClosingBusiness());
        group.AddBusiness(new RemoteConfigBusiness());
        group.AddBusiness(new LogBusiness());
        group.AddBusiness(new QuestionBusiness());
        group.AddBusiness(new WaitingBusiness());
    }
}
