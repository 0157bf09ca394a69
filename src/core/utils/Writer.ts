import { ToUtf8 } from './Utf8';

/** What can be written to bytes and read back into a fresh object of its class. */
export interface ISerializable {
    Serialize(writer: Writer): void;
}

/** The kinds that a list can hold, by the number that stands in front of its members. */
export enum ElementType {
    Number = 0,
    Text = 1,
    Boolean = 2,
    Serializable = 3,
    List = 4,
}

export type Writable = number | string | boolean | ISerializable | readonly Writable[];

/** Turns values into bytes, which `Reader` reads in the same order. Numbers are little-endian doubles. */
export class Writer {
    private _bytes = new Uint8Array(2048);
    private _length = 0;

    WriteNumber(value: number) {
        const room = this.Room(8);
        new DataView(room.buffer, room.byteOffset).setFloat64(0, value, true);
    }

    WriteString(value: string) {
        const bytes = ToUtf8(value);
        this.WriteNumber(bytes.length);
        this.Room(bytes.length).set(bytes);
    }

    WriteBoolean(value: boolean) {
        this.Room(1)[0] = value ? 1 : 0;
    }

    /** The flag in front says whether it is absent. */
    WriteSerializable(value: ISerializable | null | undefined) {
        this.WriteBoolean(!value);
        value?.Serialize(this);
    }

    /** All members are of the first one's kind. */
    WriteIterable(list: readonly Writable[] | null | undefined) {
        this.WriteNumber(list ? list.length : -1);
        if (!list || list.length === 0) return;
        this.WriteBoolean(true);
        const type = TypeOf(list[0], 'WriteElementType');
        this.WriteNumber(type);
        for (const value of list) {
            if (TypeOf(value, 'WriteElementType') !== type) throw new Error('Writer: a list holds one kind only');
            this.WriteObject(value);
        }
    }

    WriteObjectArray(list: readonly ISerializable[]) {
        this.WriteNumber(list.length);
        for (const value of list) this.WriteSerializable(value);
    }

    WriteObject(value: Writable | null | undefined) {
        if (value === null || value === undefined) this.WriteBoolean(true);
        else if (typeof value === 'number') this.WriteNumber(value);
        else if (typeof value === 'string') this.WriteString(value);
        else if (typeof value === 'boolean') this.WriteBoolean(value);
        else if (TypeOf(value, 'WriteObject') === ElementType.List) this.WriteIterable(value as readonly Writable[]);
        else this.WriteSerializable(value as ISerializable);
    }

    /** All that was written; the writer begins anew. */
    Finish() {
        const bytes = this._bytes.slice(0, this._length);
        this._length = 0;
        return bytes;
    }

    private Room(size: number) {
        const start = this._length;
        this._length += size;
        if (this._length > this._bytes.length) {
            const grown = new Uint8Array(Math.max(this._length, this._bytes.length * 2));
            grown.set(this._bytes);
            this._bytes = grown;
        }
        return this._bytes.subarray(start, this._length);
    }
}

function TypeOf(value: unknown, operation: string) {
    if (typeof value === 'number') return ElementType.Number;
    if (typeof value === 'string') return ElementType.Text;
    if (typeof value === 'boolean') return ElementType.Boolean;
    if (Array.isArray(value)) return ElementType.List;
    if (typeof value === 'object' && value !== null && 'Serialize' in value) return ElementType.Serializable;
    throw new Error(`Writer::${operation}: ${typeof value} is unsupported.`);
}
