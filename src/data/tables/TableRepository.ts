import { Singleton } from '../../core/Singleton';
import { Database, type DatabaseAsync } from './Database';

/** The rows of one table by their primary key. */
export class Repository<Row extends object> extends Singleton {
    private _rows = new Map<string, Row>();
    private _all: readonly Row[] = [];
    private _load?: DatabaseAsync;

    constructor(
        readonly JsonFile: string,
        private readonly _rowClass: new () => Row,
    ) {
        super();
    }

    Preload(): DatabaseAsync {
        const known = this._load;
        this._load = Database.Instance.LoadTable(this.JsonFile);
        if (this._load === known) return known;
        return this._load.On((load) => {
            const rows = Object.entries(load.GetResult() ?? {});
            this._rows = new Map(rows.map(([key, row]) => [key, Object.assign(new this._rowClass(), row)]));
            this._all = [...this._rows.values()];
        });
    }

    /** The row 3 is found by 3 and by "3". */
    GetByPk(key: string | number): Readonly<Row> | undefined {
        return this._rows.get(String(key));
    }

    /** Whole-number keys first, ascending; then the others as the file has them. */
    GetAll(): readonly Readonly<Row>[] {
        return this._all;
    }

    OnUnload() {
        this._rows.clear();
        this._all = [];
        Database.Instance.UnLoadTable(this.JsonFile);
    }
}

export interface RepositoryClass<Row extends object> {
    new (): Repository<Row>;
    readonly Instance: Repository<Row>;
}

/**
 * The base of a table's repository: the class of its rows, and the file's name.
 *
 *     export class WeekTableRepository extends TableRepository('WeekTable', WeekTable) {}
 *     WeekTableRepository.Instance.GetByPk(0)?.WeekName.ToLocalString();
 */
export function TableRepository<Row extends object>(file: string, row: new () => Row): RepositoryClass<Row> {
    return class extends Repository<Row> {
        static get Instance() {
            // Each repository that derives from here is an object of its own.
            return Singleton.Of(this);
        }

        constructor() {
            super(file, row);
        }
    };
}
