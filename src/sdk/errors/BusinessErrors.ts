import { SDKCodes } from './SDKCodes';
import { ABSBusinessError } from './SDKError';

/** The user centre answered, but not with success: its own code and words. 342 asks for a fresh token. */
export class UCenterError extends ABSBusinessError {
    readonly u_center_error_identity = 'u_center_error_identity';
}

/** A login at an outside platform failed, or the player has left it. */
export class SocialError extends ABSBusinessError {
    readonly social_error_identity = 'social_error_identity';
}

const { social_failed, social_cancel } = SDKCodes.sub.login;

export function socialFailed(message: string, cause?: unknown) {
    return new SocialError(social_failed, message, cause);
}

export function socialCancelled(message: string) {
    return new SocialError(social_cancel, message);
}

export class NetworkError extends ABSBusinessError {
    readonly net_error_identity = 'net_error_identity';
}

export class CloudStorageError extends ABSBusinessError {
    readonly cloud_storage_error_identity = 'cloud_storage_error_identity';
}
