import { host } from '../../engine/Engine';
import { loadScript } from '../Build';
import { AKLogger, type LogRecord } from '../log/AKLogger';
import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { StubAwait } from '../Tasker';
import { reportClientEvent } from './reportClientEvent';

/** `media_id` says whose statistics they are, `script_url` where the vendor's script lies. */
export class GoogleAnalyticsMonitorService implements ScriptService {
    private _isLoaded = false;

    constructor(private readonly _settings: Settings) {
        Report('SERVICE_LOADED_SUCCESS');
    }

    onServiceStart() {
        const { media_id, script_url } = this._settings;
        Object.assign(globalThis, { dataLayer: calls });
        gtag('js', new Date(host.clock.Now));
        gtag('config', media_id);
        loadScript('bright-well-sdk-google-tag-script', script_url, `?id=${media_id}`).await(
            new StubAwait({
                onSuccess: () => this.Identify(),
                onError: () => Report('SCRIPT_LOADED_FAILED', { msg: 'GoogleAnalytics load fail' }),
            }),
        );
    }

    private Identify() {
        this._isLoaded = true;
        Report('SCRIPT_LOADED_SUCCESS');
        gtag('get', this._settings.media_id, 'client_id', (google_client_id?: string) => {
            if (google_client_id) reportClientEvent('get_google_client_info', { google_client_id });
            else Report('CLIENTID_GET_FAILED');
        });
    }

    /** Lost when the vendor's script is not there yet. */
    track(name: string, params: LogRecord) {
        if (this._isLoaded) gtag('event', name, params);
    }
}

function Report(step: string, extra: LogRecord = {}) {
    AKLogger.event('znq-sdk-ga4', step, extra);
}

/** The vendor's script works off what stands here, and whatever is added later. */
const calls: IArguments[] = [];

function gtag(..._call: unknown[]) {
    // biome-ignore lint/complexity/noArguments: the script knows a call from other data by its being `arguments`.
    calls.push(arguments);
}
