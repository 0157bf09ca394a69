export type Done<T> = (error: Error | null, value: T | null) => void;

/** One load for all who ask for the same thing while it is on its way. */
export class Shared<T> {
    private readonly _waiting = new Map<string, Done<T>[]>();

    Ask(key: string, start: (done: Done<T>) => void, done: Done<T>) {
        const waiting = this._waiting.get(key);
        if (waiting) {
            waiting.push(done);
            return;
        }
        const asked = [done];
        this._waiting.set(key, asked);
        start((error, value) => {
            this._waiting.delete(key);
            for (const each of asked) each(error, value);
        });
    }
}
