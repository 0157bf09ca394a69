import { Answer } from '../../core/async/Answers';
import { Async } from '../../core/async/Async';
import { Platform } from '../../core/Platform';
import { host } from '../../engine/Engine';
import type { PhonePort } from '../../engine/PhonePort';
import { mobileLaunch } from '../../sdk/bridge/MobileLaunch';
import { Role } from '../../sdk/bridge/NativeContracts';
import { ServiceType } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import { createAction } from '../../sdk/Tasker';
import { ChannelType, type ISDKChannel, RetailIdDefine, type SDKUserInfo } from '../ISDKChannel';
import { AskService } from '../maker/AskService';
import { ServiceChannel } from '../maker/ServiceChannel';
import { DescribeSystem } from '../maker/ServiceSlots';

const bilibili = { serverId: '9176', serverName: 'bilibili区' };

/** The store that the app came from, by way of its native SDK. */
export class NativeSDKChannel extends ServiceChannel implements ISDKChannel {
    private _store = '';

    constructor(phone: PhonePort) {
        const system = DescribeSystem(Platform.IsiOS ? 'IOS' : 'ANDROID');
        super({ system, callNative: () => mobileLaunch({ system }, phone.CallNative.bind(phone)) });
    }

    /** Who does not agree does not play. */
    showHomePage(accepted: () => void, caller?: unknown) {
        AskService(
            'showHomePage',
            () => Protocol().showHomePage(),
            ({ isAccept }) => isAccept,
        ).On(({ Result }) => {
            if (Result) accepted.call(caller);
            else if (Result === false) host.system.Exit();
        });
    }

    /** Somebody waits for the answer, so there is always one: who was not asked has not agreed. */
    showOpenBidding(answered: (isPersonalized: boolean) => void, caller?: unknown) {
        const ask = () => Protocol().showOpenBidding();
        AskService('showOpenBidding', ask, ({ isAccept }) => isAccept).On(({ Result = false }) =>
            answered.call(caller, Result),
        );
    }

    /** iOS asks again as long as the player does not decide, up to four times. */
    AskForTracking() {
        const device = ServiceSDK.getService(ServiceType.DeviceService);
        const asked = new Async();
        const decide = (status: number | undefined, prompts: number) => {
            if (status !== 0 || prompts === 0 || !device.showAuthorizeIDFAView) asked.Completed();
            else device.showAuthorizeIDFAView(createAction((next: number) => decide(next, prompts - 1)));
        };
        decide(Platform.IsiOS ? device.getTrackingAuthorizationStatus?.() : undefined, 4);
        return asked;
    }

    ReportRole(uid: string, isNew: boolean) {
        if (this.GetRetailId() !== RetailIdDefine.Bilibili) return;
        const role = Object.assign(new Role(), { roleId: uid, roleName: uid, ...bilibili });
        const events = ServiceSDK.getService(ServiceType.EventService);
        if (isNew) events.sendRoleEvent(1, role);
        events.sendRoleEvent(6, role);
    }

    JumpLeisureSubject() {
        if (this.GetRetailId() !== RetailIdDefine.Oppo) return;
        ServiceSDK.getService(ServiceType.OppoExtraService).jumpLeisureSubject();
    }

    GetPayload() {
        return ServiceSDK.getService(ServiceType.PackageService).getPayload?.() ?? '';
    }

    HasProvideExitUI() {
        return ServiceSDK.getService(ServiceType.PackageService).provideExitUI?.() ?? false;
    }

    ExitGame() {
        if (this.HasInit) ServiceSDK.getService(ServiceType.DeviceService).exit?.();
        else host.system.Exit();
    }

    GetUserInfo() {
        return Answer<SDKUserInfo>({});
    }

    /** Asked once it can be answered. */
    GetRetailId() {
        if (!ServiceSDK.isZnqSdkInitialized) return '';
        this._store ||= ServiceSDK.getService(ServiceType.PackageService).getRetailId();
        return this._store;
    }

    GetChannelType() {
        return ChannelType.Native;
    }

    OpenPersonlCenter() {
        ServiceSDK.getService(ServiceType.ChannelService).mainView();
    }

    ShowUserAgreement() {
        Protocol().showUserAgreement();
    }

    ShowPrivacyPolicy() {
        Protocol().showPrivacyPolicy();
    }

    ShowPersonalCheckList() {
        Protocol().showPersonalCheckList();
    }

    ShowThirdPartyCheckList() {
        Protocol().showThirdPartyCheckList();
    }
}

function Protocol() {
    return ServiceSDK.getService(ServiceType.ProtocolService);
}
