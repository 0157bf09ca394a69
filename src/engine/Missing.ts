/** What the game cannot go on without and waits for in vain. While there is any, the player is told. */
export class Missing {
    private readonly _names = new Set<string>();

    /** `tell` must need nothing that could be missing itself. */
    constructor(private readonly _tell: (isAny: boolean) => void = () => {}) {}

    get Any() {
        return this._names.size > 0;
    }

    Has(name: string) {
        return this._names.has(name);
    }

    Add(name: string) {
        this._names.add(name);
        this._tell(true);
    }

    Delete(name: string) {
        if (this._names.delete(name)) this._tell(this.Any);
    }
}
