import { AudioBusiness } from '../audio/AudioBusiness';
import { AudioDataMgr } from '../audio/AudioDataMgr';
import type { BusinessGroup } from '../core/BusinessGroup';
import type { DataGroup } from '../core/DataGroup';
import { Node } from '../core/Node';
import { TimeBusiness } from '../core/TimeBusiness';
import { LanguageBusiness } from '../data/i18n/LanguageBusiness';
import { TableLoadBusiness } from '../data/TableLoadBusiness';
import { LoadingBusiness } from '../overlays/LoadingBusiness';
import { ShadyTransitionBusiness } from '../overlays/ShadyTransitionBusiness';
import { AlertBusiness, MaskBusiness, TipBusiness, ToastBusiness } from '../overlays/StandingViews';
import { TransitionBusiness } from '../view/TransitionBusiness';
import { AppBussiness } from './AppBussiness';
import { AppUIBusiness } from './AppUIBusiness';
import { EntryBusiness } from './EntryBusiness';

/** What lives as long as the game runs. */
export class BusinessAppNode extends Node {
    /**
     * In this order: ArchiveDataMgr, UserDataMgr, AudioDataMgr, CommonBitMgr, AppDataMgr, AdDataMgr, ItemDataMgr,
     * C1DataMgr to C5DataMgr, PhoneDataMgr, GuidanceDataMgr.
     */
    protected override RegisterData(group: DataGroup) {
        group.Add(AudioDataMgr.Instance);
    }

    /**
     * In this order, which is also that of their `OnEnable` and `OnDisable`: Shortcut, App, Preload, TableLoad, Audio,
     * Tip, Toast, Loading, Alert, Time, Entry, Language, AppUI, System, NetLoading, Mask, Ad, LoginChannel, Transition,
     * ShadyTransition, Phone, Achievement, Archive, RemoteConfig, Log.
     */
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new AppBussiness());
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
        group.AddBusiness(new MaskBusiness());
        group.AddBusiness(new TransitionBusiness());
        group.AddBusiness(new ShadyTransitionBusiness());
    }
}
