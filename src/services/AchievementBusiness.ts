import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { Log } from '../core/Log';
import { bridge } from '../platform/desktop/DesktopBridge';
import { AppDataMgr } from '../state/AppDataMgr';

/** Milliseconds after which a refusal is answered by another try; each achievement has so many tries in all. */
const RetryInterval = 3000;
const Retries = 3;

/** Tells the desktop's store what the player has achieved, one after another. Other builds have nobody to tell. */
export class AchievementBusiness extends BaseBusiness {
    private readonly _known = new Set<string>();
    private _waiting: string[] = [];
    private _isBusy = false;

    override OnEnable() {
        if (!bridge) return;
        this.Listen(EventDefine.ACHIEVEMENT_ACHIEVED, this.OnAchieved);
        this.Listen(EventDefine.ARCHIVE_UDPATE, this.OnArchiveRead);
    }

    /** What an earlier evening could not deliver. */
    private OnArchiveRead() {
        for (const achievement of AppDataMgr.Instance.Achievements) this.Deliver(achievement);
    }

    private OnAchieved(achievement: string) {
        const app = AppDataMgr.Instance;
        if (!app.Achievements.includes(achievement)) app.PushAchievement(achievement);
        this.Deliver(achievement);
    }

    /** Once in a run. */
    private Deliver(achievement: string) {
        if (this._known.has(achievement)) return;
        this._known.add(achievement);
        this._waiting.push(achievement);
        if (!this._isBusy) this.Next();
    }

    private Next() {
        const achievement = this._waiting.shift();
        this._isBusy = achievement !== undefined;
        if (achievement) this.Query(achievement, Retries);
    }

    private Query(achievement: string, retries: number) {
        bridge?.getAchievement(
            achievement,
            (isAchieved) => (isAchieved ? this.Next() : this.Activate(achievement, retries)),
            (error) => this.Retry('getAchievement', achievement, retries, error, this.Query),
        );
    }

    private Activate(achievement: string, retries: number) {
        bridge?.activateAchievement(
            achievement,
            () => this.Next(),
            (error) => this.Retry('activateAchievement', achievement, retries, error, this.Activate),
        );
    }

    private Retry(
        what: string,
        achievement: string,
        retries: number,
        error: string,
        again: (achievement: string, retries: number) => void,
    ) {
        const failure = `ElectronAPI.${what} failed, key: ${achievement}`;
        if (retries > 0) {
            Log.Warning(`${failure}, remainCount: ${retries - 1}, error: ${error}`);
            this.Timer.AddDelayTimer(RetryInterval, () => again.call(this, achievement, retries - 1));
        } else {
            Log.Error(`${failure}, error: ${error}`);
            this.Next();
        }
    }
}
