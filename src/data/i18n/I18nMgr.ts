import type { Async } from '../../core/async/Async';
import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import { ResMgr } from '../../res/ResMgr';
import { I18nVariantMgr } from './I18nVariantMgr';

/** One text of a language. */
export interface LangEntry {
    readonly value: string;
    readonly variants?: unknown;
}

export type LangTable = Readonly<Record<string, LangEntry>>;

/** The texts of the language that the game is shown in. */
export class I18nMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(I18nMgr);
    }

    readonly VariantMgr = new I18nVariantMgr();

    private readonly _loaded = new Map<string, LangTable>();
    private readonly _loading = new Map<string, Async>();
    private _expected = '';
    private _flag = '';

    /** The current language, "zh-cn"; empty until its table has arrived. */
    get LangFlag() {
        return this._flag;
    }

    GetLangInfo(key: number): LangEntry | undefined {
        const table = this._loaded.get(this._flag);
        return table && Object.hasOwn(table, key) ? table[key] : undefined;
    }

    /**
     * Makes a language the current one as soon as its table is there; the last one asked for wins.
     * Gives the load to wait for, or nothing when the table is there already.
     */
    SwitchTo(flag: string): Async | undefined {
        this._expected = flag;
        if (this._loaded.has(flag)) {
            this._flag = flag;
            return undefined;
        }
        return this._loading.get(flag) ?? this.Load(flag);
    }

    private Load(flag: string): Async {
        const load = ResMgr.Instance.LoadAsync(`I18nTable/${flag}`, 'json');
        this._loading.set(flag, load);
        return load.On(() => {
            this._loading.delete(flag);
            const asset = load.GetResult();
            if (!asset) {
                Log.Error(`Load languege(${flag}) failed: ${load.Error?.message}`);
                return;
            }
            this._loaded.set(flag, asset.Json as LangTable);
            ResMgr.Instance.Recycle(asset);
            if (flag === this._expected) this._flag = flag;
        });
    }
}
