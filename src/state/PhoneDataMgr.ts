import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { ArchivedRecord, type SampleOf } from './ArchivedRecord';

/** How far the phone's story has come. It only goes on, so stages can be compared with `<` and `>=`. */
export enum PhoneState {
    /** Before the first chat. */
    Guide = 0,
    /** The first chat is over, and the Wi-Fi is off. */
    Disconnected = 1,
    Connected = 2,
    C1Transition = 3,
    /** The news about An Jie's medicine is out. */
    Drug = 4,
    C2Transition = 5,
    /** The message about the bullying is there. */
    Bullying = 6,
    C3Transition = 7,
    /** The message of chapter 4 is there; nothing follows in chapter 5. */
    C4Breaking = 8,
}

/** Names and order are those of the saved text. */
function NewPhone() {
    return {
        _battery: 20,
        _state: PhoneState.Guide,
        _newMessage: false,
        _needPlayStoryGroupId: 0,
        _releaseMsg: false,
        _hasConnectRobot: false,
        _needPopupHacker: false,
        _needBreakingGuidance: false,
        _receivePhoneMsg: false,
        _lastVote: 0,
        _hasWatchMedalAnim: undefined as boolean | undefined,
    };
}

type PhoneInfo = ReturnType<typeof NewPhone>;

const sample: SampleOf<PhoneInfo> = { ...NewPhone(), _hasWatchMedalAnim: false };

/** What the player's phone remembers. */
export class PhoneDataMgr extends ArchivedRecord<PhoneInfo> {
    static get Instance() {
        return Singleton.Of(PhoneDataMgr);
    }

    constructor() {
        super(PersistenceKeys.PHONE_INFO, NewPhone, sample);
    }

    /** Percent. Nobody ever charges it. */
    get Battery() {
        return this._record._battery;
    }

    get State(): PhoneState {
        return this._record._state;
    }

    set State(state: PhoneState) {
        if (state !== this.State) this.Change({ _state: state });
    }

    /** Only in chapter 1, where it matters; the later stages say no. */
    get IsWifiConnected() {
        return this.State === PhoneState.Connected;
    }

    /** Whether the chat room has something unread. */
    get NewMessage() {
        return this._record._newMessage;
    }

    set NewMessage(isNew: boolean) {
        if (isNew !== this.NewMessage) this.Change({ _newMessage: isNew });
    }

    /** The story that begins when the phone is put away; 0 for none. */
    get NeedPlayStoryGroupId() {
        return this._record._needPlayStoryGroupId;
    }

    set NeedPlayStoryGroupId(group: number) {
        this.Change({ _needPlayStoryGroupId: Math.max(0, group) });
    }

    /** Whether the answers to the player's reply of this chapter were shown. */
    get ReleaseMsg() {
        return this._record._releaseMsg;
    }

    set ReleaseMsg(isShown: boolean) {
        if (isShown !== this.ReleaseMsg) this.Change({ _releaseMsg: isShown });
    }

    get HasConnectRobot() {
        return this._record._hasConnectRobot;
    }

    set HasConnectRobot(isConnected: boolean) {
        if (isConnected !== this.HasConnectRobot) this.Change({ _hasConnectRobot: isConnected });
    }

    /** Whether the phone opens on the message that ends the chapter. */
    get NeedPopupHacker() {
        return this._record._needPopupHacker;
    }

    set NeedPopupHacker(isDue: boolean) {
        this.Change({ _needPopupHacker: isDue });
    }

    /** Whether breaking news were shown that the player has not opened. */
    get NeedBreakingGuidance() {
        return this._record._needBreakingGuidance;
    }

    set NeedBreakingGuidance(isNeeded: boolean) {
        if (isNeeded !== this.NeedBreakingGuidance) this.Change({ _needBreakingGuidance: isNeeded });
    }

    /** Whether the phone rings in the heads-up display. */
    get ReceivePhoneMsg() {
        return this._record._receivePhoneMsg;
    }

    set ReceivePhoneMsg(isReceived: boolean) {
        this.Change({ _receivePhoneMsg: isReceived });
    }

    /** The share of votes, 0 to 1, that the chat room showed last. */
    get LastVote() {
        return this._record._lastVote;
    }

    set LastVote(share: number) {
        this.Change({ _lastVote: share });
    }

    /** Whether the full sticker book has shown its medal. */
    get hasWatchMedalAnim() {
        return this._record._hasWatchMedalAnim ?? false;
    }

    set hasWatchMedalAnim(hasWatched: boolean) {
        this.Change({ _hasWatchMedalAnim: hasWatched });
    }

    /** The stickers survive a new game, and so does their medal. */
    override Reset() {
        const { _hasWatchMedalAnim } = this._record;
        super.Reset();
        Object.assign(this._record, { _hasWatchMedalAnim });
    }
}
