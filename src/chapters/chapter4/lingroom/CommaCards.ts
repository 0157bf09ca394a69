export enum EUnoColor {
    Green = 0,
    Red = 1,
    Blue = 2,
    Yellow = 3,
}

export interface Card {
    /** The hand that holds it. */
    readonly HeapId: number;
    readonly UnoId: number;
    readonly UnoColor: EUnoColor;
}

const Hands = 3;
/** It lies there before anybody has played. */
const first: Pick<Card, 'UnoId' | 'UnoColor'> = { UnoId: 7, UnoColor: EUnoColor.Blue };

/**
 * 逗号牌: the hands play in turn, a card of the same colour or the same figure as the last. Nobody may pass: the game is
 * over when it is a hand's turn that can play nothing. All of it follows from what was played so far.
 */
export class CommaCards {
    /** `_played`: places in `_cards`, in the order of the game. */
    constructor(
        private readonly _cards: readonly Card[],
        private readonly _played: readonly number[],
    ) {}

    /** The hand whose turn it is. */
    get Turn() {
        return this._played.length % Hands;
    }

    get IsOver() {
        return !this._cards.some((card, place) => this.IsHeldBy(this.Turn, place) && this.Matches(card));
    }

    IsTurnOf({ HeapId }: Card) {
        return HeapId === this.Turn;
    }

    Matches({ UnoId, UnoColor }: Card) {
        const last = this._cards[this._played.at(-1) ?? -1] ?? first;
        return UnoId === last.UnoId || UnoColor === last.UnoColor;
    }

    private IsHeldBy(hand: number, place: number) {
        return this._cards[place]?.HeapId === hand && !this._played.includes(place);
    }
}
