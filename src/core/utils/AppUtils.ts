import { host } from '../../engine/Engine';

export class AppUtils {
    /** Begins the program anew, after a second in which the last words can be read and written. */
    static Restart() {
        host.clock.After(1000, () => host.system.Restart());
    }
}
