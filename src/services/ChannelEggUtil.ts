import { GetStore } from '../platform/GetStore';
import { RetailIdDefine } from '../platform/ISDKChannel';

/** The stores that have a small greeting of their own hidden in three puzzles; the number is that of its picture. */
export enum ChannelEggIndex {
    HYKB = 0,
    M4399 = 1,
}

export function NeedChannelEgg() {
    const store = GetStore();
    return store === RetailIdDefine.HYKB || store === RetailIdDefine.M4399;
}

export function GetChannelEggIndex() {
    return GetStore() === RetailIdDefine.M4399 ? ChannelEggIndex.M4399 : ChannelEggIndex.HYKB;
}
