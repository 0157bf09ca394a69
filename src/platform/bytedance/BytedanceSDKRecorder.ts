import { AsyncResult } from '../../core/async/AsyncResult';
import { Log } from '../../core/Log';
import { StringDefine } from '../../data/StringDefine';
import type { ISDKRecorder, SDKRecorderListener } from '../ISDKRecorder';
import type { BytedanceApi, GameRecorder } from './BytedanceApi';

const scope = 'scope.screenRecord';
/** The platform takes no clip of so few seconds. */
const TooShort = 21105;

export class BytedanceSDKRecorder implements ISDKRecorder {
    private _recorder?: GameRecorder;
    private _listener?: SDKRecorderListener;

    constructor(private readonly _tt: BytedanceApi) {}

    Allow() {
        const allowed = new AsyncResult<boolean>();
        const fail = ({ errMsg }: { readonly errMsg?: string }) => allowed.Run(() => new Error(errMsg));
        this._tt.getSetting({
            success: ({ authSetting }) => {
                if (authSetting[scope]) allowed.Run(() => true);
                else if (scope in authSetting) {
                    this.OpenSetting();
                    allowed.Run(() => false);
                } else this._tt.authorize({ scope, success: () => allowed.Run(() => true), fail });
            },
            fail,
        });
        return allowed;
    }

    Start(duration: number) {
        this._recorder ??= this.Open();
        this._recorder.start({ duration });
    }

    Stop() {
        this._recorder?.stop();
    }

    Share(videoPath: string) {
        const shared = new AsyncResult<boolean>();
        const { RECORD_TITLE, RECORD_SHARE_FAIL_TOO_SHORT, RECORD_SHARE_FAIL_WITH_CODE } = StringDefine;
        this._tt.shareAppMessage({
            title: RECORD_TITLE.ToLocalString(),
            channel: 'video',
            extra: { videoPath, withVideoId: true },
            success: () => shared.Run(() => true),
            fail: (error) => {
                Log.Error('ShareVideo', error);
                const why =
                    error.errNo === TooShort
                        ? RECORD_SHARE_FAIL_TOO_SHORT.ToLocalString()
                        : RECORD_SHARE_FAIL_WITH_CODE.ToLocalString(String(error.errNo));
                shared.Run(() => new Error(why));
            },
        });
        return shared;
    }

    Listen(listener: SDKRecorderListener) {
        this._listener = listener;
    }

    private OpenSetting() {
        this._tt.openSetting({
            success: () => Log.Info('打开权限界面成功'),
            fail: ({ errMsg }) => Log.Error('打开权限界面失败', errMsg),
        });
    }

    private Open() {
        const recorder = this._tt.getGameRecorderManager();
        const broken = () => this._listener?.onBroken();
        recorder.onError((error) => {
            Log.Info('onError:', error);
            broken();
        });
        recorder.onInterruptionBegin(broken);
        recorder.onInterruptionEnd(broken);
        recorder.onStop(({ videoPath }) => {
            Log.Info('onStop: videoPath:', videoPath);
            this._listener?.onFilmed(videoPath);
        });
        return recorder;
    }
}
