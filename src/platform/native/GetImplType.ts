import { Log } from '../../core/Log';
import { ImplType } from '../../sdk/Kinds';
import { GetStore } from '../GetStore';
import { RetailIdDefine } from '../ISDKChannel';

/** Who serves each store, where the native SDK has several services of a kind. */
const kinds: Readonly<Partial<Record<string, ImplType>>> = {
    [RetailIdDefine.TapTap_BrightWell]: ImplType.Brightwell,
    [RetailIdDefine.BrightWellAndroid]: ImplType.Brightwell,
    [RetailIdDefine.TouchFish]: ImplType.Brightwell,
    [RetailIdDefine.AppStore]: ImplType.Brightwell,
    [RetailIdDefine.TapTap]: ImplType.Taptap,
    [RetailIdDefine.HuaWei]: ImplType.Huawei_home,
    [RetailIdDefine.Oppo]: ImplType.Oppo,
    [RetailIdDefine.ViVo]: ImplType.Vivo,
    [RetailIdDefine.Bilibili]: ImplType.Bilibili,
    [RetailIdDefine.XiaoMi]: ImplType.Xiaomi,
    [RetailIdDefine.M4399]: ImplType.D4399,
    [RetailIdDefine.HYKB]: ImplType.Hykb,
    [RetailIdDefine.UC]: ImplType.Uc,
    [RetailIdDefine.YingYongBao]: ImplType.Tencent,
    [RetailIdDefine.Bytedance]: ImplType.Tiktok,
};

/** The implementation that belongs to the store that the game came from. */
export function GetImplType() {
    const store = GetStore();
    const kind = kinds[store];
    if (kind === undefined) Log.Info(`还未设定实例类型的渠道：${store}`);
    return kind ?? ImplType.Default;
}
