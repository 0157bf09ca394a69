import { logger } from '../log/Logger';
import { outside } from '../Vendors';

/** WeChat's own version, by which we know what it can do. */
export const wechatUtils = {
    getSDKVersion() {
        try {
            return outside.wx?.getSystemInfoSync().SDKVersion;
        } catch (error) {
            logger.e(`WeChat get SDKVersion error: ${error}`);
            return undefined;
        }
    },

    /** Whether it is at least "2.8.0", say; "2.8" is as much. */
    checkSDKVersion(minimum: string) {
        const own = wechatUtils.getSDKVersion();
        if (!own) return false;
        const [have, need] = [own, minimum].map((text) => text.split('.').map(Number));
        for (let i = 0; i < Math.max(have.length, need.length); i++) {
            const difference = (have[i] ?? 0) - (need[i] ?? 0);
            if (difference) return difference > 0;
        }
        return true;
    },
};
