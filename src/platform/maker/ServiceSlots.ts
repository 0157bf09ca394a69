import { LogLevel } from '../../core/Log';
import { Platform } from '../../core/Platform';
import { host } from '../../engine/Engine';
import { GatewayRequestInfo } from '../../sdk/gateway/GatewayRequests';
import { ServiceType } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import type { SystemFacts } from '../../sdk/utils/SystemFacts';
import type { ISDKGateway, ISDKLog, ISDKStorage } from '../SDK';
import { AskService } from './AskService';

/** The player's texts lie on the maker's servers. */
export const serviceStorage: ISDKStorage = {
    SaveData: (key, text) =>
        AskService(
            'SaveData',
            () => Cloud().saveData(key, text),
            () => true,
        ),
    GetData: (key) =>
        AskService(
            'GetData',
            () => Cloud().getData(key),
            (text) => text ?? '',
        ),
    DeleteData: (key) =>
        AskService(
            'DeleteData',
            () => Cloud().deleteData(key),
            () => true,
        ),
};

function Cloud() {
    return ServiceSDK.getService(ServiceType.CloudStorageService);
}

export const serviceGateway: ISDKGateway = {
    Enable: true,
    Distribute({ servicePath, httpPath, data: body }) {
        const request = new GatewayRequestInfo({ servicePath, httpPath, body });
        const ask = () => ServiceSDK.getService(ServiceType.GatewayService).distribute(request);
        return AskService('Distribute', ask, (reply) => reply.body);
    },
};

/** What is said before the SDK has started, or where nobody takes it, stays on the console. */
export const serviceLog: ISDKLog = {
    /** Phones have a service for crashes; elsewhere they are lines like others. */
    LogException(text) {
        if (Has(ServiceType.EngineLogService)) ServiceSDK.getService(ServiceType.EngineLogService).logException(text);
        else serviceLog.LogWithLevel(text, LogLevel.Exception);
    },
    LogWithLevel(text, level) {
        if (!Has(ServiceType.BigDataMonitorService)) return;
        ServiceSDK.getService(ServiceType.BigDataMonitorService).doMonitor('qlm3_log', new Map([[level, text]]));
    },
};

function Has(kind: ServiceType) {
    return ServiceSDK.isZnqSdkInitialized && ServiceSDK.getServiceInstances(kind).length > 0;
}

/** What the maker's servers are told about the place; `platform` by their own name for it. */
export function DescribeSystem(platform: string): SystemFacts {
    return {
        platform,
        os: Platform.Current,
        osVersion: '',
        languageCode: host.system.languages[0] ?? '',
        browserType: '',
        browserVersion: '',
        engineType: 'Stage',
        engineVersion: '',
        networkType: '',
    };
}
