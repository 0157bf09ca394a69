import type { AsyncGroup } from '../core/async/AsyncGroup';
import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { Log } from '../core/Log';
import type { Timer } from '../core/time/Timer';
import { StringDefine } from '../data/StringDefine';
import type { HttpContext } from '../net/Http';
import type { IMsg } from '../net/Msg';
import { NetModule } from '../net/NetModule';
import { NetEventDefine, SessionStatus } from '../net/SessionDefine';
import { Ask } from '../view/Ask';
import { UIKeys } from '../view/UIKeys';

/** Seconds that the player may wait before the game says so. */
const LOADING_DELAY_TIME = 0.1;
/** Milliseconds from a lost line to the first attempt, and from one attempt to the next. */
const DELAY_TIME = 50;
const RETRY_INTERVAL = 5000;
const RETRY_COUNT = 3;
/** Requests that the player need not wait for. */
const uncounted: readonly number[] = [301];

/** Covers the game while it waits for the network, and takes up a lost line to the server without a word. */
export class NetLoadingBusiness extends BaseBusiness {
    /** Requests by their record, other waits by their name. */
    private readonly _waits = new Set<HttpContext | string>();
    private readonly _requests = new Map<number, IMsg>();
    private _connectCnt = 0;
    private _busyTime = 0;
    private _isOpen = false;
    private _reconnect: Timer | null = null;

    /** It could not be fetched when it is needed. */
    override OnLoadAsync(group: AsyncGroup) {
        group.AddAsync(this.Context.UI.PreloadAsync(UIKeys.NetLoadingView));
    }

    override OnEnable() {
        this.Listen(EventDefine.NET_LOADING_SHOW, this.OnWait);
        this.Listen(EventDefine.NET_LOADIND_HIDE, this.OnWaitEnd);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.HTTP_REQUEST, this, this.OnHttp);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.HTTP_RESPONSE, this, this.OnWaitEnd);
        const { Events } = NetModule.Instance;
        Events.On(NetEventDefine.REQUEST_SENT, this, this.OnRequest);
        Events.On(NetEventDefine.RESPONSE_RECVED, this, this.OnResponse);
        Events.On(NetEventDefine.MSG_EXCEPTION, this, this.OnResponse);
        Events.On(NetEventDefine.CONNECT_START, this, this.OnConnectStart);
        Events.On(NetEventDefine.CONNECTED, this, this.OnConnected);
        Events.On(NetEventDefine.CONNECT_FAILED, this, this.Reconnect);
        Events.On(NetEventDefine.REMOTE_CLOSED, this, this.OnRemoteClosed);
    }

    override OnDisable() {
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.HTTP_REQUEST, this, this.OnHttp);
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.HTTP_RESPONSE, this, this.OnWaitEnd);
        const { Events } = NetModule.Instance;
        Events.Off(NetEventDefine.REQUEST_SENT, this, this.OnRequest);
        Events.Off(NetEventDefine.RESPONSE_RECVED, this, this.OnResponse);
        Events.Off(NetEventDefine.MSG_EXCEPTION, this, this.OnResponse);
        Events.Off(NetEventDefine.CONNECT_START, this, this.OnConnectStart);
        Events.Off(NetEventDefine.CONNECTED, this, this.OnConnected);
        Events.Off(NetEventDefine.CONNECT_FAILED, this, this.Reconnect);
        Events.Off(NetEventDefine.REMOTE_CLOSED, this, this.OnRemoteClosed);
    }

    override OnUpdate(dt: number) {
        const isBusy = this.IsBusy;
        this._busyTime = isBusy ? this._busyTime + dt : 0;
        if (this._isOpen ? isBusy : this._busyTime < LOADING_DELAY_TIME) return;
        this._isOpen = !this._isOpen;
        if (this._isOpen) this.Context.UI.OpenAsync(UIKeys.NetLoadingView);
        else this.Context.UI.Close(UIKeys.NetLoadingView);
    }

    /** Who has closed the line themselves waits for nothing on it, and nobody tells them so. */
    private get IsBusy() {
        if (this._waits.size > 0) return true;
        const { State } = NetModule.Instance;
        if (State === SessionStatus.CONNECTED) return this._requests.size > 0;
        return State === SessionStatus.CONNECTING || (this._reconnect !== null && this._connectCnt > 0);
    }

    private OnHttp(request: HttpContext) {
        if (!request.freed) this.OnWait(request);
    }

    /** With each wait the tenth of a second begins anew: many short ones in a row are no long one. */
    private OnWait(what: HttpContext | string) {
        this._waits.add(what);
        this._busyTime = 0;
    }

    private OnWaitEnd(what: HttpContext | string) {
        this._waits.delete(what);
    }

    private OnRequest(message: IMsg) {
        if (uncounted.includes(message.ProtocolID)) return;
        this._requests.set(message.InstanceID, message);
        this._busyTime = 0;
    }

    /** Readable or not. */
    private OnResponse({ InstanceID }: Pick<IMsg, 'InstanceID'>) {
        this._requests.delete(InstanceID);
    }

    private OnConnectStart() {
        this._connectCnt++;
    }

    private OnConnected() {
        this._connectCnt = 0;
        this._requests.clear();
        this.EndReconnect();
    }

    /** What was asked on the old line will never be answered. */
    private OnRemoteClosed() {
        const lost = [...this._requests.values()];
        this._requests.clear();
        for (const message of lost) {
            const { ProtocolID, InstanceID } = message;
            const which = `protoid:${ProtocolID},instanceId:${InstanceID}`;
            Log.Info(`[NetLoading]socket关闭仍未返回的请求,加入无法发送的队列,${which}`);
            NetModule.Instance.Events.Dispatch(NetEventDefine.CANT_SEND, message);
        }
        this.Reconnect();
    }

    /** Asks for the line again and again; whoever owns the server's address connects. */
    private Reconnect() {
        if (this._reconnect) return;
        Log.Info('[NetLoadingBusiness] SilentReconnect 小重连');
        this._connectCnt = 0;
        this._reconnect = this.Timer.AddDelayLooperTimer(DELAY_TIME, RETRY_INTERVAL, -1, () => {
            if (this._connectCnt < RETRY_COUNT) EventSingle.Instance.Dispatch(EventDefine.NET_CONNECT);
            else this.OnGiveUp();
        });
    }

    private OnGiveUp() {
        this._connectCnt = 0;
        this.EndReconnect();
        const { Net_Error, Net_Conenct_Timeout, Net_Reconnect } = StringDefine;
        const connect = () => EventSingle.Instance.Dispatch(EventDefine.NET_CONNECT);
        const look = { Title: Net_Error.ToLocalString() };
        Ask(Net_Conenct_Timeout.ToLocalString(), [Net_Reconnect, connect], undefined, look);
    }

    private EndReconnect() {
        this._reconnect?.Cancel();
        this._reconnect = null;
    }
}
