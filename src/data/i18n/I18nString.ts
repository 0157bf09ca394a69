import { StringFormat } from '../../core/utils/StringUtil';
import { I18nMgr } from './I18nMgr';

/** A text for the player: one written in the program or a table, or a key into the current language's table. */
export class I18nString {
    static Create(key: number, variantType = 0) {
        return new I18nString(key, undefined, variantType);
    }

    static CreateByString(text: string, variantType = 0) {
        return new I18nString(0, text, variantType);
    }

    private constructor(
        readonly Key: number,
        private readonly _rawString: string | undefined,
        private readonly _variantType: number,
    ) {}

    /** The text with "{0}", "{1}" and so on filled in. Fails for a key that the language lacks. */
    ToLocalString(...args: readonly unknown[]): string {
        if (this._rawString !== undefined) return StringFormat(this._rawString, ...args);
        const { LangFlag, VariantMgr } = I18nMgr.Instance;
        const entry = I18nMgr.Instance.GetLangInfo(this.Key);
        if (!entry) throw new Error(`The language ${LangFlag} has no text ${this.Key}`);
        if (this._variantType && entry.variants !== undefined) {
            const handler = VariantMgr.GetHandler(this._variantType, LangFlag);
            if (handler) return handler.Process(entry.variants, ...args);
        }
        return StringFormat(entry.value, ...args);
    }
}
