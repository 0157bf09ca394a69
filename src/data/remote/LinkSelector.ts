import { Answer } from '../../core/async/Answers';

export enum EProtocolType {
    TCP = 100,
    HTTP = 200,
    HTTPS = 201,
    QUIC = 300,
}

/** One of several servers for the same thing; the lowest priority is asked first. */
export interface GatewayInfo {
    readonly ProtocolType: EProtocolType;
    readonly Address: string;
    readonly Port: number;
    readonly Priority: number;
}

/** Goes through the servers that speak one of the wanted protocols, the preferred ones first. */
export class LinkSelector {
    private readonly _links: readonly GatewayInfo[];
    private _next = 0;

    constructor(gateways: readonly GatewayInfo[], ...wanted: readonly EProtocolType[]) {
        this._links = gateways
            .filter((gateway) => wanted.includes(gateway.ProtocolType))
            .sort((one, other) => one.Priority - other.Priority);
    }

    /** The next web address, or the record itself for other protocols; an error when there is no more. */
    GetBestLink() {
        const link = this._links[this._next];
        if (!link) return Answer<string | GatewayInfo>(new Error('index outof range.'));
        this._next++;
        return Answer<string | GatewayInfo>(AddressOf(link));
    }

    Reset() {
        this._next = 0;
    }
}

function AddressOf(link: GatewayInfo) {
    const { ProtocolType, Address, Port } = link;
    if (ProtocolType === EProtocolType.HTTPS) return `https://${Address}:${Port}`;
    return ProtocolType === EProtocolType.HTTP ? `http://${Address}:${Port}` : link;
}
