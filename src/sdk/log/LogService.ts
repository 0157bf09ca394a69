import { host } from '../../engine/Engine';
import { errMsg } from '../errors/SDKError';
import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { StubAwait, Tasker } from '../Tasker';
import { getISOString } from '../utils/SystemFacts';
import { AKLogger, type iLogService, type LogRecord } from './AKLogger';
import { logger } from './Logger';
import { LogUploader, Refusal } from './LogUploader';
import { StorageLogRepository } from './StorageLogRepository';

/** What the last run left behind goes out when this one has settled. */
const FIRST_SEND = 10_000;
const NEXT_SEND = 3_000;
const RETRY = 30_000;

/** Sends what the SDK reports to the log servers, in two streams. */
export class DefaultLogService implements iLogService, ScriptService {
    private _streams: readonly LogStream[] = [];

    constructor(private readonly _settings: Settings) {}

    onServiceStart() {
        const uploader = new LogUploader(this._settings);
        this._streams = ['tundra_event', 'big_data'].map((tag) => new LogStream(tag, uploader));
        AKLogger.replaceLogService(this);
        host.clock.After(FIRST_SEND, () => {
            for (const stream of this._streams) stream.send();
        });
    }

    event(event_type: string, event_id: string, extra: LogRecord) {
        this._streams[0]?.log({ event_time: getISOString(), event_type, event_id, extra });
    }

    doMonitor(record: LogRecord) {
        this._streams[1]?.log(record);
    }
}

/** Records of one kind, which wait on the device until a server has taken them. */
class LogStream {
    private readonly _repository: StorageLogRepository;
    private _isSending = false;
    /** How many records may go at once. */
    private _portion = Number.POSITIVE_INFINITY;

    constructor(
        private readonly _tag: string,
        private readonly _uploader: LogUploader,
    ) {
        this._repository = new StorageLogRepository(_tag);
    }

    /** A full device must not stop whoever reports. */
    log(record: LogRecord) {
        try {
            this._repository.put(record);
        } catch (error) {
            logger.e(`Log storage error: ${errMsg(error)}`);
        }
        this.send();
    }

    /** In the next frame: a start that has things to tell still has to learn who the device is. */
    send() {
        if (this._isSending) return;
        this._isSending = true;
        this.Again(0);
    }

    private Again(ms: number) {
        host.clock.After(ms, () => this.internalSend());
    }

    private internalSend() {
        const onError = (error: unknown) => {
            logger.e(`Log upload error: ${errMsg(error)}`);
            this.Again(RETRY);
        };
        Tasker.just2(() => this._repository.get().slice(0, this._portion))
            .flatMap((records) => {
                this._isSending = records.length > 0;
                return this._isSending ? this.Upload(records) : Tasker.empty();
            })
            .await(new StubAwait({ onError }));
    }

    private Upload(records: readonly LogRecord[]) {
        return this._uploader
            .upload(this._tag, records)
            .map((done) => {
                this._repository.clean(records);
                this._portion *= 2;
                this.Again(NEXT_SEND);
                return done;
            })
            .whenError((error) => {
                if (error instanceof Refusal) this.Divide(records);
                return error;
            });
    }

    /** Of records that are refused half are tried next, until the one is found, and given up, that no server takes. */
    private Divide(records: readonly LogRecord[]) {
        if (records.length === 1) this._repository.clean(records);
        this._portion = Math.ceil(records.length / 2);
    }
}
