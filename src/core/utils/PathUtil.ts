export class PathUtil {
    /** Joins the parts with single slashes, whether or not they bring their own. */
    static Combine(...parts: readonly string[]) {
        return parts.map((part) => part.replace(/^\//, '').replace(/\/$/, '')).join('/');
    }
}
