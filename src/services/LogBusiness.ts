import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import type { LogLevel } from '../core/Log';
import { host } from '../engine/Engine';
import { AnySDK } from '../platform/AnySDK';

/** Hands the log's lines, and errors that nobody has caught, to whoever keeps them for the platform. */
export class LogBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.LOG_UPLOAD, this.OnLine);
        host.system.events.On('error', this.OnUncaught, this);
    }

    override OnDisable() {
        host.system.events.OffOwner(this);
    }

    /** What fails here reaches the console by way of the bus, never the log, which would call again. */
    private OnLine(line: string, level: LogLevel) {
        if (AnySDK.Instance.Enable) AnySDK.Instance.SDKLog.LogWithLevel(line, level);
    }

    private OnUncaught(error: Error) {
        const sdk = AnySDK.Instance;
        if (sdk.Enable && sdk.HasInit) sdk.SDKLog.LogException(error.stack ?? error.message);
    }
}
