import { FromUtf8 } from '../core/utils/Utf8';

/** What an answer of the server says: 1 is its code, 2 its text. */
export interface Answer {
    readonly code: number;
    readonly info: string;
}

enum Wire {
    Varint = 0,
    Fixed64 = 1,
    Bytes = 2,
    Fixed32 = 5,
}

/** Reads an answer in the wire form of Protocol Buffers. Fields that it does not know are passed over. */
export function DecodeAnswer(body: Uint8Array): Answer {
    let at = 0;
    const answer = { code: 0, info: '' };
    while (at < body.length) {
        const tag = Varint();
        const field = tag >>> 3;
        const wire = tag & 7;
        if (wire === Wire.Varint) {
            const value = Varint();
            if (field === 1) answer.code = value;
        } else if (wire === Wire.Bytes) {
            const text = Take(Varint());
            if (field === 2) answer.info = FromUtf8(text);
        } else if (wire === Wire.Fixed64) Take(8);
        else if (wire === Wire.Fixed32) Take(4);
        else throw new Error(`unknown wire type ${wire}`);
    }
    return answer;

    /** The lower 32 bits, with their sign: negative codes come as ten bytes. */
    function Varint() {
        let value = 0;
        for (let shift = 0; shift < 70; shift += 7) {
            const [byte = 0] = Take(1);
            if (shift < 32) value |= (byte & 0x7f) << shift;
            if (byte < 0x80) return value;
        }
        throw new Error('a number without end');
    }

    function Take(length: number) {
        if (length < 0 || at + length > body.length) throw new Error('the body ends too early');
        at += length;
        return body.subarray(at - length, at);
    }
}
