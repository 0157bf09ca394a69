import { host } from '../../engine/Engine';
import { build } from '../Build';
import { AKLogger, type LogRecord } from '../log/AKLogger';
import { logger } from '../log/Logger';
import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { reportClientEvent } from './reportClientEvent';

export interface iGoogleAnalyticsService {
    /** Lost when the vendor's script is not there yet. */
    track(name: string, params: LogRecord): void;
}

/** `media_id` says whose statistics they are, `script_url` where the vendor's script lies. */
export class GoogleAnalyticsMonitorService implements iGoogleAnalyticsService, ScriptService {
    private _settings: Settings = {};
    private _isLoaded = false;

    onServiceLoad(settings: Settings) {
        this._settings = settings;
        AKLogger.event('znq-sdk-ga4', 'SERVICE_LOADED_SUCCESS', {});
    }

    onServiceStart() {
        const { media_id, script_url } = this._settings;
        Object.assign(globalThis, { dataLayer: calls });
        gtag('js', new Date(host.clock.Now));
        gtag('config', media_id);
        build?.loadScript?.('bright-well-sdk-google-tag-script', `${script_url}?id=${media_id}`, (error) => {
            this._isLoaded = !error;
            if (error) {
                logger.d('GoogleAnalytics load fail');
                AKLogger.event('znq-sdk-ga4', 'SCRIPT_LOADED_FAILED', { msg: 'GoogleAnalytics load fail' });
                return;
            }
            logger.d('GoogleAnalytics load success');
            AKLogger.event('znq-sdk-ga4', 'SCRIPT_LOADED_SUCCESS', {});
            gtag('get', media_id, 'client_id', (google_client_id?: string) => {
                if (google_client_id) reportClientEvent('get_google_client_info', { google_client_id });
                else AKLogger.event('znq-sdk-ga4', 'CLIENTID_GET_FAILED', {});
            });
        });
    }

    track(name: string, params: LogRecord) {
        if (this._isLoaded) gtag('event', name, params);
    }
}

/** The vendor's script works off what stands here, and whatever is added later. */
const calls: IArguments[] = [];

function gtag(..._call: unknown[]) {
    // biome-ignore lint/complexity/noArguments: the script knows a call from other data by its being `arguments`.
    calls.push(arguments);
}
