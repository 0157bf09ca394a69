/** One request to the maker's servers. */
export class GatewayRequestInfo {
    /** Which server behind the gateway. */
    servicePath = '';
    /** With or without a slash before it. */
    httpPath = '';
    header: Record<string, string> = {};
    body?: string;

    constructor(given: Partial<GatewayRequestInfo>) {
        Object.assign(this, given);
    }
}

export interface GatewayRespondInfo {
    /** JSON {code, info, data} in which code 0 is success; the gateway does not look inside. */
    readonly body: string;
}

export enum HttpCode {
    OK = 0,
}

export enum ServicePath {
    /** The user centre: logins and accounts. */
    ucenter_v4 = 'user_center_v4',
    /** Exchanges with outside platforms. */
    paycenter = 'third_part_service',
    cloud_vault = 'cloud_vault',
    anti_addiction = 'anti_addiction',
}

export enum HttpPath {
    ucenter_device_login = 'usercenter/client/LoginDevice',
    ucenter_social_login = 'usercenter/client/SocialLogin',
    ucenter_third_login = 'usercenter/client/ThirdLogin',
    ucenter_account_login = '/usercenter/client/LoginAmberSpire',
    ucenter_account_register = '/usercenter/client/RegisterNormal',
    ucenter_social_bind = 'usercenter/client/SocialBind',
    ucenter_fast_login = 'usercenter/client/FastLogin',
    ucenter_refresh_user_token = '/usercenter/client/RefreshUserToken',
    ucenter_bind_mail_info = 'usercenter/bwsdk/BindMailAndTypeAndPsw',
    ucenter_bind_mail_info_without_captcha = 'usercenter/bwsdk/BindMailInfoWithOutCaptcha',
    ucenter_generate_email_captcha = 'usercenter/client/GenerateEmailCaptcha',
    ucenter_check_email_binded = 'usercenter/bwsdk/CheckMailBinded',
    ucenter_login_by_email = 'usercenter/bwsdk/LoginAmberSpireByMail',
    ucenter_reset_password_by_email = 'usercenter/bwsdk/ResetPasswordByEmailAndType',
    ucenter_get_user_info = 'usercenter/bwsdk/GetUserInfo',
    ucenter_register_email = '/usercenter/bwsdk/RegisterEmail',
    ucenter_verification = 'usercenter/client/IdentityBing',
    pcenter_google_token = 'token/GoogleAccessToken',
    cloud_put_object = '/user/PutObject',
    cloud_get_object = '/user/GetObject',
    cloud_delete_object = '/user/DeleteObject',
    is_allow_play = 'game/IsUserAllowToPlay',
}
