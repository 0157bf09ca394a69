import { Async } from '../../core/async/Async';
import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import { ResProxy } from '../../res/ResProxy';

/** A table as its file holds it: rows by primary key, whole numbers first and ascending, then in file order. */
export type JsonRows = Readonly<Record<string, object>>;

export class DatabaseAsync extends Async {
    result?: JsonRows;

    GetResult() {
        return this.result;
    }
}

/** Loads the game's tables, each once. */
export class Database extends Singleton {
    static get Instance() {
        return Singleton.Of(Database);
    }

    private readonly _res = new ResProxy();
    private readonly _loads = new Map<string, DatabaseAsync>();

    /** One load serves all who ask for the table, while it runs and afterwards. */
    LoadTable(name: string): DatabaseAsync {
        return this._loads.get(name) ?? this.Load(name);
    }

    /** Forgets a table, so that the next request reads it anew. */
    UnLoadTable(name: string) {
        const load = this._loads.get(name);
        if (!load) throw new Error(`不存在此table:${name}`);
        if (!load.IsCompleted) throw new Error(`table:${name}正在加载中...`);
        this._loads.delete(name);
    }

    Dispose() {
        this._loads.clear();
        this._res.Dispose();
    }

    private Load(name: string) {
        const load = new DatabaseAsync();
        this._loads.set(name, load);
        this._res.LoadAsync(`JsonTable/${name}`, 'json').On((asset) => {
            load.result = asset.GetResult()?.Json as JsonRows | undefined;
            if (asset.Error) {
                load.Error = asset.Error;
                this._loads.delete(name);
                Log.Error(asset.Error.message);
            }
            load.Completed();
        });
        return load;
    }
}
