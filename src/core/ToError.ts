/** Anything can be thrown; this is it as an error. */
export function ToError(thrown: unknown): Error {
    return thrown instanceof Error ? thrown : new Error(String(thrown));
}
