import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';
import { DecodeAnswer } from './AnswerBody';
import type { IMsg, IMsgGenerator } from './Msg';

/** The first request on a new line. The server asks for nothing in it. */
export class MsgConnRequest implements IMsg {
    readonly ProtocolID = 0;
    InstanceID = 0;

    constructor(readonly Context?: unknown) {}
}

/** What the game does with the answers that it knows: to its first request, and the gateway's notice. */
const controllers: readonly ((message: IMsg) => void)[] = [
    ({ code = 0, info = '' }) => {
        if (code === 0) EventSingle.Instance.Dispatch(EventDefine.ROLE_LOGIN);
        else EventSingle.Instance.Dispatch(EventDefine.ERROR_CODE, code, info);
    },
    ({ code, info }) => {
        Log.Error(`后端关闭 code:${code},info:${info}`);
        EventSingle.Instance.Dispatch(EventDefine.INTEGRAL_CONNECT);
    },
];

/** The messages of the game's server. */
export class ProtoMsgGenerator implements IMsgGenerator {
    GetRemote(protocol: number, body: Uint8Array) {
        if (!controllers[protocol]) throw new Error(`不存在的ProtoID:${protocol}`);
        return { ProtocolID: protocol, ...DecodeAnswer(body) };
    }

    GetLocalBuf({ ProtocolID }: IMsg) {
        if (ProtocolID !== 0) throw new Error(`不存在的ProtoID:${ProtocolID}`);
        return new Uint8Array();
    }

    GetMsgController(protocol: number) {
        const controller = controllers[protocol];
        if (!controller) throw new Error(`Ctrl 不存在的ProtoID:${protocol}`);
        return controller;
    }
}
