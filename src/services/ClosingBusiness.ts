import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { ArchiveDataMgr, EArchiveState } from '../data/save/ArchiveDataMgr';
import { host } from '../engine/Engine';

/** Who closes the window has saved before it is gone, elsewhere too. */
export class ClosingBusiness extends BaseBusiness {
    private _done: (() => void) | null = null;

    override OnEnable() {
        this.Listen(EventDefine.ARCHIVE_SAVE_COMPLETED, () => this._done?.());
        host.system.events.On('closing', this.OnClosing, this);
    }

    override OnDisable() {
        host.system.events.OffOwner(this);
    }

    private OnClosing(done: () => void) {
        // Before a save has been loaded there is none to write.
        if (ArchiveDataMgr.Instance.State !== EArchiveState.SYNC_COMPLETED) return done();
        this._done = done;
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    }
}
