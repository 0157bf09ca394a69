/** Four lamps in a row of seven slots; beneath them slides a tray with four sockets. */
export type Lamp = 1 | 2 | 3 | 4;

/** Where a lamp is. */
export interface Place {
    readonly inTray: boolean;
    readonly slot: number;
}

const SlotCount = 7;
const SocketCount = 4;

const beginning: Readonly<Record<Lamp, Place>> = {
    1: { inTray: false, slot: 5 },
    2: { inTray: false, slot: 3 },
    3: { inTray: false, slot: 2 },
    4: { inTray: false, slot: 0 },
};

export class LampSlots {
    /** By how many slots the tray stands further to the right. */
    Offset = 0;
    private readonly _places = new Map(Object.entries(beginning).map(([lamp, place]) => [Number(lamp), place]));

    PlaceOf(lamp: Lamp): Place {
        return this._places.get(lamp) ?? beginning[lamp];
    }

    /** A lamp changes rows where it stands; false when there is no free place above or beneath it. */
    Move(lamp: Lamp) {
        const { inTray, slot } = this.PlaceOf(lamp);
        const next = { inTray: !inTray, slot: inTray ? slot + this.Offset : slot - this.Offset };
        const isFree = this.At(next) === 0 && next.slot >= 0 && next.slot < (next.inTray ? SocketCount : SlotCount);
        if (isFree) this._places.set(lamp, next);
        return isFree;
    }

    /** The lamps in the tray from the left, 0 for an empty socket. */
    get Tray() {
        return Array.from({ length: SocketCount }, (_, slot) => this.At({ inTray: true, slot })).join('');
    }

    private At({ inTray, slot }: Place) {
        for (const [lamp, place] of this._places) if (place.inTray === inTray && place.slot === slot) return lamp;
        return 0;
    }
}
