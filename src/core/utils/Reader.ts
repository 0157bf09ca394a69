import { FromUtf8 } from './Utf8';
import { ElementType } from './Writer';

/** A class whose objects are made empty and then filled from the bytes. */
export type Deserializable<T> = new () => T & { Deserialize(reader: Reader): void };

/** Reads what `Writer` wrote, in the same order. */
export class Reader {
    private readonly _view: DataView;
    private _offset = 0;

    constructor(private readonly _bytes: Uint8Array) {
        this._view = new DataView(_bytes.buffer, _bytes.byteOffset, _bytes.byteLength);
    }

    ReadNumber() {
        const value = this._view.getFloat64(this._offset, true);
        this._offset += 8;
        return value;
    }

    ReadString() {
        const start = this._offset + 8;
        this._offset = start + this.ReadNumber();
        return FromUtf8(this._bytes.subarray(start, this._offset));
    }

    ReadBoolean() {
        return this._view.getUint8(this._offset++) === 1;
    }

    ReadSerializable<T>(type: Deserializable<T>): T | null {
        this.ExpectMore('ReadObject');
        if (this.ReadBoolean()) return null;
        const value = new type();
        value.Deserialize(this);
        return value;
    }

    /** `type` is the class of the members, if they are objects. */
    ReadIterable<T>(type?: Deserializable<T>): unknown[] | null {
        this.ExpectMore('ReadIterable');
        const count = this.ReadNumber();
        if (count < 0) return null;
        if (count === 0) return [];
        this.ReadBoolean();
        const element = this.ReadNumber();
        const list: unknown[] = [];
        while (list.length < count) list.push(this.ReadElement(element, type));
        return list;
    }

    private ReadElement<T>(element: ElementType, type?: Deserializable<T>) {
        if (element === ElementType.Number) return this.ReadNumber();
        if (element === ElementType.Text) return this.ReadString();
        if (element === ElementType.Boolean) return this.ReadBoolean();
        if (element === ElementType.List) return this.ReadIterable(type);
        if (element === ElementType.Serializable && type) return this.ReadSerializable(type);
        throw new Error(`Reader.ReadIterable: no class for elements of type ${element}.`);
    }

    private ExpectMore(operation: string) {
        if (this._offset >= this._bytes.length) throw new Error(`Reader.${operation}: Out of bound of byte array.`);
    }
}
