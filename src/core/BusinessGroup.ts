import type { AsyncGroup } from './async/AsyncGroup';
import type { BaseBusiness } from './BaseBusiness';
import type { Context } from './Context';
import { CallHooks, FrameHook } from './Hooks';
import { Log } from './Log';
import { TimerProxy } from './time/TimerProxy';

/** The businesses of one node, always called in the order in which they were added. */
export class BusinessGroup {
    private readonly _businesses: BaseBusiness[] = [];
    private readonly _updates = new FrameHook('OnUpdate');
    private readonly _lateUpdates = new FrameHook('OnLateUpdate');
    private readonly _timer = new TimerProxy();

    constructor(private readonly _context: Context) {}

    AddBusiness(business: BaseBusiness) {
        if (this._businesses.includes(business)) {
            Log.Error(`BusinessGroup.AddBusiness failed, ${business.constructor.name} already existed`);
            return;
        }
        business.Context = this._context;
        business.Timer = this._timer;
        this._businesses.push(business);
        this._updates.Add(business);
        this._lateUpdates.Add(business);
    }

    Load(group: AsyncGroup) {
        CallHooks(this._businesses, 'OnLoadAsync', group);
    }

    Unload(group: AsyncGroup) {
        CallHooks(this._businesses, 'OnUnloadAsync', group);
    }

    Enable(data?: unknown) {
        CallHooks(this._businesses, 'OnEnable', data);
    }

    Disable() {
        CallHooks(this._businesses, 'OnDisable');
        for (const business of this._businesses) business.EndSubscriptions();
    }

    Update(dt: number) {
        this._updates.Call(dt);
    }

    LateUpdate(dt: number) {
        this._lateUpdates.Call(dt);
    }

    /** Ends every timer of the businesses. */
    Dispose() {
        this._timer.Dispose();
    }
}
