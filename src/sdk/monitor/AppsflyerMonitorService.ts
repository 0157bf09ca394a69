import { host } from '../../engine/Engine';
import { loadScript } from '../Build';
import { logger } from '../log/Logger';
import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { StubAwait } from '../Tasker';
import { outside } from '../Vendors';

/** `dev_key` says whose statistics they are, `script_url` where the vendor's script lies. */
export class AppsflyerMonitorService implements ScriptService {
    private _isLoaded = false;

    constructor(private readonly _settings: Settings) {}

    onServiceStart() {
        const { dev_key, script_url } = this._settings;
        // Keeps the calls until the script takes its own place.
        const q: unknown[][] = [];
        const AF = (...call: unknown[]) => q.push([host.clock.Now, ...call]);
        Object.assign(AF, { q, id: { pba: { webAppId: dev_key } }, plugins: {} });
        Object.assign(globalThis, { AppsFlyerSdkObject: 'AF', AF });
        loadScript('bright-well-sdk-appsflyer-script', script_url, '?st=pba&').await(
            new StubAwait({
                onSuccess: () => {
                    this._isLoaded = true;
                },
                onError: (error) => logger.d('Appsflyer load fail', error),
            }),
        );
        if (host.system.isDevelopment) outside.AF?.('pba', 'turnOnDevMode');
    }

    /** Like every call, lost when the vendor's script is not there yet. */
    setCustomerUserID(id: string) {
        if (this._isLoaded) outside.AF?.('pba', 'setCustomerUserId', id);
    }

    trackForWeb(eventName: string, eventRevenue?: number, eventRevenueCurrency?: string, eventValue?: string) {
        if (!this._isLoaded) return;
        const given = Object.entries({ eventRevenue, eventRevenueCurrency, eventValue }).filter(
            ([, value]) => value !== undefined,
        );
        outside.AF?.('pba', 'event', { eventType: 'EVENT', eventName, ...Object.fromEntries(given) });
    }
}
