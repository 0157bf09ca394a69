import { host } from '../../engine/Engine';

/** What the servers are told about the system. */
export interface SystemFacts {
    /** "ANDROID", "IOS", "WECHAT_GAME", "BYTEDANCE_MINI_GAME", "DESKTOP_BROWSER". */
    readonly platform: string;
    readonly os: string;
    readonly osVersion: string;
    readonly languageCode: string;
    readonly browserType: string;
    readonly browserVersion: string;
    readonly engineType: string;
    readonly engineVersion: string;
    /** As of now. */
    readonly networkType: 'NONE' | 'LAN' | 'WWAN' | '';
}

/** What a browser says about itself: its `navigator`. */
export interface Navigator {
    readonly userAgent: string;
    readonly platform: string;
    readonly language: string;
}

/** The first of these that the text contains tells the system. */
const systems = [
    ['Windows NT 10.0', 'Windows 10'],
    ['Windows NT 6.3', 'Windows 8.1'],
    ['Windows NT 6.2', 'Windows 8'],
    ['Windows NT 6.1', 'Windows 7'],
    ['Windows NT 6.0', 'Windows Vista'],
    ['Windows NT 5.1', 'Windows XP'],
    ['Windows NT 5.0', 'Windows 2000'],
    ['Mac', 'Mac/iOS'],
    ['X11', 'UNIX'],
    ['Linux', 'Linux'],
] as const;

/** The first that fits tells the browser: most name others besides themselves. */
const browsers = [
    [/edg/i, 'Microsoft Edge'],
    [/trident/i, 'Microsoft Internet Explorer'],
    [/firefox|fxios/i, 'Mozilla Firefox'],
    [/opr\//i, 'Opera'],
    [/ucbrowser/i, 'UC Browser'],
    [/samsungbrowser/i, 'Samsung Browser'],
    [/chrome|chromium|crios/i, 'Google Chrome'],
    [/safari/i, 'Apple Safari'],
] as const;

export function WebSystem({ userAgent, platform, language }: Navigator): SystemFacts {
    return {
        platform: 'DESKTOP_BROWSER',
        os: platform || 'Unknown',
        osVersion: systems.find(([sign]) => userAgent.includes(sign))?.[1] ?? 'Unknown',
        languageCode: language,
        browserType: browsers.find(([sign]) => sign.test(userAgent))?.[1] ?? 'Unknown',
        browserVersion: BrowserVersion(userAgent),
        engineType: 'Web',
        engineVersion: '0',
        networkType: 'LAN',
    };
}

function BrowserVersion(agent: string) {
    const [, name = '', version = ''] =
        /(edg|opera|chrome|safari|firefox|msie|trident(?=\/))\/?\s*(\d+)/i.exec(agent) ?? [];
    if (/trident/i.test(name)) return `IE ${/\brv[ :]+(\d+)/.exec(agent)?.[1] ?? ''}`;
    const other = name === 'Chrome' ? /\b(OPR|Edge)\/(\d+)/.exec(agent) : null;
    if (other) return `${other[1] === 'OPR' ? 'Opera' : other[1]} ${other[2]}`;
    return name ? `${name} ${/version\/(\d+)/i.exec(agent)?.[1] ?? version}` : 'Unknown';
}

/** The device's zone as "GMT+08:00". */
export function getTimeZone(minutesBehind = new Date(host.clock.Now).getTimezoneOffset()) {
    const size = Math.abs(minutesBehind);
    const [hours, minutes] = [Math.floor(size / 60), size % 60].map((part) => String(part).padStart(2, '0'));
    return `GMT${minutesBehind < 0 ? '+' : '-'}${hours}:${minutes}`;
}

export function getISOString() {
    return new Date(host.clock.Now).toISOString();
}
