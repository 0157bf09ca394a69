import { fault } from './errors/SDKError';

/** What a service does. The members' names are also the native SDK's. */
export enum ServiceType {
    LoginService = 0,
    ShareService = 2,
    AccountService = 3,
    DeviceService = 4,
    GatewayService = 5,
    BigDataMonitorService = 6,
    AppsFlyer = 7,
    TrackingIO = 8,
    GoogleAnalyticsService = 9,
    PackageService = 10,
    AdMiniGameService = 11,
    AdManagerService = 12,
    AdService = 13,
    CloudStorageService = 14,
    AppMetricaMonitor = 15,
    AuthenticateService = 16,
    ChannelService = 17,
    CrashService = 18,
    CustomerService = 19,
    ZiDidavod = 20,
    BWShareService = 21,
    DeleteAccountService = 22,
    DevicePushService = 23,
    EngineLogService = 24,
    EventService = 25,
    FacebookMonitor = 26,
    Firebase = 27,
    LocalPushService = 28,
    MsaMdidService = 29,
    NetService = 30,
    NetworkDiagnosisService = 31,
    NotifyService = 32,
    OppoExtraService = 33,
    ProtocolService = 34,
    PushService = 35,
    RangersMonitor = 36,
    ReviewService = 37,
    SplashService = 38,
    TranslateService = 39,
    UDPService = 40,
    UpdateService = 41,
    UtilityService = 42,
    WebViewService = 43,
    YouMe = 44,
}

/** Kinds for the SDK's own use, which nobody outside can ask for. */
export enum InnerType {
    LogService = 100,
}

/** Whose implementation it is. */
export enum ImplType {
    Default = 0,
    Facebook = 1,
    Google = 2,
    Huawei = 3,
    Device = 4,
    Brightwell = 5,
    Email = 6,
    WeChat = 7,
    Tiktok = 8,
    Douyin = 9,
    Apple = 10,
    Appsflyer = 13,
    Adjust = 14,
    Firebase = 15,
    Aihelper = 16,
    Vk = 17,
    PGS = 18,
    Dingtalk = 19,
    Huawei_home = 20,
    Kuaikan = 21,
    Kakaotalk = 22,
    Vivo = 23,
    Oppo = 24,
    Qh360 = 25,
    Xiaomi = 26,
    Xiaomi_oversea = 27,
    Lenovo = 28,
    QQ = 29,
    Weibo = 30,
    Samsung = 31,
    Samsung_kr = 32,
    Baidu = 33,
    Meitu = 34,
    Uc = 35,
    Meizu = 36,
    Cmge = 37,
    Cmge_union = 38,
    Flexion = 39,
    Tencent = 40,
    Twitter = 41,
    Whatsapp = 42,
    Thisshop = 43,
    Bilibili = 44,
    Tanwan = 45,
    Nowgg = 46,
    Taptap = 47,
    Ly233 = 48,
    Bazaar = 49,
    Bugly = 50,
    Alipay = 51,
    D4399 = 52,
    Topon = 53,
    Tradplus = 54,
    Onestore = 55,
    Toutiao = 56,
    Soha = 57,
    Xinrong = 58,
    Migu = 59,
    Mycard = 60,
    Honor = 61,
    Line = 62,
    Hykb = 63,
    Moyu = 64,
    Account = 66,
}

/** The groups of a configuration. */
export enum ModuleType {
    Builtin = 0,
    Login = 1,
    Network = 3,
    Monitor = 4,
    Toolkit = 5,
    Ad = 6,
    Other = 7,
}

/** One service out of several of its kind. */
export class ServiceTypeOption<Kind extends ServiceType = ServiceType> {
    constructor(
        readonly serviceType: Kind,
        readonly instanceType: ImplType,
    ) {}
}

/** Phones know most implementations by their name in small letters; null where they know none. */
const otherMobileNames: Readonly<Partial<Record<ImplType, string | null>>> = {
    [ImplType.Default]: '',
    [ImplType.WeChat]: 'weixin',
    [ImplType.Vk]: 'vkontakte',
    [ImplType.Qh360]: '360',
    [ImplType.Ly233]: '233',
    [ImplType.D4399]: '4399',
    [ImplType.Douyin]: null,
    [ImplType.Account]: null,
};

export function getMobileImplName(kind: ImplType) {
    const other = otherMobileNames[kind];
    if (other === null) throw fault(`name of impl type: ${ImplType[kind]} undefine!`);
    return other ?? ImplType[kind].toLowerCase();
}

export function getImplByMobileName(name: string): ImplType {
    const kind = Members(ImplType).find(
        (one) => otherMobileNames[one] !== null && getMobileImplName(one) === name.toLowerCase(),
    );
    if (kind === undefined) throw fault(`impl type of ${name} undefine!`);
    return kind;
}

/** The members of an enumeration in the order of their values. */
export function Members<Kind extends number>(kinds: Readonly<Record<string, string | Kind>>): Kind[] {
    return Object.values(kinds).filter((value): value is Kind => typeof value === 'number');
}
