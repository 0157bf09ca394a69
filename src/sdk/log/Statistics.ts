import type { SDKError } from '../errors/SDKError';
import { ImplType } from '../Kinds';
import { getISOString } from '../utils/SystemFacts';
import { AKLogger } from './AKLogger';

/** The steps of a login, by the numbers that the statistics know. */
export enum Step {
    START_ = 1000,
    SOCIAL_LOGIN_START = 1001,
    SOCIAL_LOGIN_FAILED = 1002,
    SOCIAL_LOGIN_SUCCESS = 1003,
    UCENTER_SOCIAL_LOGIN_START = 1004,
    UCENTER_SOCIAL_LOGIN_FAILED = 1005,
    UCENTER_THIRD_LOGIN_START = 1006,
    UCENTER_THIRD_LOGIN_FAILED = 1007,
    END_ = 1008,
}

export const loginstatis = {
    statis(impl: ImplType, step: Step, message: string) {
        AKLogger.event('znq-sdk-login', Step[step], { msg: message, type: ImplType[impl], id: step });
    },
};

export const errstatis = {
    /** Reports the error and gives it back. */
    dump<E extends SDKError>(error: E): E {
        AKLogger.event('znq-sdk-error', 'interaction', {
            code: error.code,
            message: error.message,
            stack: error.getStackTrace(),
            traceId: error.traceId,
            eventTime: getISOString(),
        });
        return error;
    },
};
