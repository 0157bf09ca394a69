/** Renders the variants of a text as a language wants them, such as its plural forms. */
export interface I18nVariantHandler {
    Process(variants: unknown, ...args: readonly unknown[]): string;
}

/** Who renders the variants of a type, in each language. */
export class I18nVariantMgr {
    private readonly _handlers = new Map<string, I18nVariantHandler>();

    Regist(type: number, flag: string, handler: new () => I18nVariantHandler) {
        if (type <= 0) throw new Error('Variant type must be greater than zero.');
        this._handlers.set(`${type} ${flag}`, new handler());
    }

    Unregist(type: number, flag: string) {
        this._handlers.delete(`${type} ${flag}`);
    }

    GetHandler(type: number, flag: string) {
        return this._handlers.get(`${type} ${flag}`);
    }
}
