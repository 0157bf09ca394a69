import { CloudStorageError } from '../errors/BusinessErrors';
import { IsRecord } from '../errors/SDKError';
import { ask } from '../gateway/ask';
import { HttpCode, HttpPath, ServicePath } from '../gateway/GatewayRequests';
import { type Awaitable, SDKVoid, type Tasker } from '../Tasker';

/** One text for each key, on the maker's servers. */
export interface iCloudStorageService {
    saveData(key: string, data: string): Awaitable<SDKVoid>;
    /** Empty when there is none. */
    getData(key: string): Awaitable<string>;
    deleteData(key: string): Awaitable<SDKVoid>;
}

export class CloudStorageService implements iCloudStorageService {
    saveData(key: string, data: string): Tasker<SDKVoid> {
        return askVault(HttpPath.cloud_put_object, { key, object_data: data }).map(() => SDKVoid.INSTANCE);
    }

    getData(key: string): Tasker<string> {
        return askVault(HttpPath.cloud_get_object, { key }).map(({ object_data }) => String(object_data ?? ''));
    }

    deleteData(key: string): Tasker<SDKVoid> {
        return askVault(HttpPath.cloud_delete_object, { key }).map(() => SDKVoid.INSTANCE);
    }
}

/** Gives the data of the reply. What was not stored or deleted comes with code 0, and says so in its status. */
function askVault(path: HttpPath, body: object) {
    return ask(ServicePath.cloud_vault, path, () => body).map(({ code, info, data }) => {
        if (code === HttpCode.OK && IsRecord(data) && data.status !== false) return data;
        throw new CloudStorageError(String(code), String(info ?? ''));
    });
}
