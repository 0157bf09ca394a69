/*
 * Puts the SDK's standard headers on a request and hands it to a `NetworkRequestHelper`, which
 * finds the host and sends it. Failures leave here as `GatewayServiceError`, whatever threw them.
 * Calling `init` first is not required, since the transport looks for a host itself when it has
 * none.
 */
import { host } from '../../engine/Engine';
import { SDKCodes } from '../errors/SDKCodes';
import { GatewayServiceError } from '../errors/ServiceErrors';
import type { Settings } from '../ServiceConfig';
import { services } from '../Services';
import { type Awaitable, SDKVoid, Tasker } from '../Tasker';
import { toJson } from '../utils/Json';
import type { GatewayRequestInfo, GatewayRespondInfo } from './GatewayRequests';
import { NetworkRequestHelper } from './NetworkRequestHelper';

export interface iGatewayService {
    distribute(request: GatewayRequestInfo): Awaitable<GatewayRespondInfo>;
}

/** Reaches the maker's servers: users, play time, cloud saves. */
export class DefaultGatewayService implements iGatewayService {
    private readonly _transport: NetworkRequestHelper;

    constructor(private readonly _settings: Settings) {
        this._transport = new NetworkRequestHelper(_settings.gateway_config);
    }

    /** Looks for a host that answers. */
    init(): Tasker<SDKVoid> {
        return Tasker.from2(() => this._transport.routeManage())
            .map(() => SDKVoid.INSTANCE)
            .whenError(AsGatewayError);
    }

    getClientIp() {
        return this._transport.getClientIp();
    }

    distribute(request: GatewayRequestInfo): Tasker<GatewayRespondInfo> {
        // The headers are filled in inside the callback, so that the time and the device id are
        // those of the sending, and an error thrown while reading them also reaches
        // `AsGatewayError`.
        return Tasker.from2(() => {
            this.fillUpRequestHeaders(request);
            return this._transport.distribute(request);
        }).whenError(AsGatewayError);
    }

    private fillUpRequestHeaders({ header, servicePath }: GatewayRequestInfo) {
        const { device, pack } = services;
        // Read once, so that the nonce and `X-Request-Ts` agree: at 5000 they are `5000@` with the
        // id type, and `5000`.
        const now = `${host.clock.Now}`;
        // Writes into the request's own header object and replaces what the caller set under these
        // names. Only `Api-Gateway-Path` keeps a value given before, even an empty one.
        Object.assign(header, {
            'sdk-gateway-addr': this._transport.getHost(),
            'SDK-OS-TYPE': device.getDeviceOs(),
            'Content-Type': 'application/json; charset=utf-8',
            'Gw-Nonce': `${now}@${device.getDeviceIdType()}`,
            Authorization: `Bearer ${this._settings.authorization ?? ''}`,
            'X-Request-Ts': now,
            'Api-Gateway-Path': header['Api-Gateway-Path'] ?? servicePath,
            'sdk-device-id': device.getBwDeviceId(),
            'Retail-Id': pack.getRetailId(),
            'App-Key': pack.getAppKey(),
            'App-Id': pack.getGameId(),
            'Game-Id': pack.getGameId(),
            'SDK-Version': pack.getSdkVersion(),
        });
        if (pack.isEventPayloadHeader()) header['Event-Payload'] = str2Ascii(toJson(pack.getEventPayload()));
    }
}

/** A header takes plain letters only; others are written as JSON would escape them. */
export function str2Ascii(text: string) {
    return text.replace(/[^\0-\x7f]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16)}`);
}

/**
 * Gateway errors keep their code; anything else becomes the unknown error with the original as its
 * cause.
 */
function AsGatewayError(error: unknown) {
    if (error instanceof GatewayServiceError) return error;
    return GatewayServiceError.netServiceError(SDKCodes.main.common.unknown_error, error);
}
