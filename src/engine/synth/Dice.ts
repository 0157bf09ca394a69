/** Numbers from 0 up to 1 that follow from the seed: a sound is the same in every rendering. */
export function Dice(seed: number) {
    let state = Math.imul(seed, 0x9e3779b1) ^ 0x5bd1e995 || 1;
    return () => {
        state ^= state << 13;
        state ^= state >>> 17;
        state ^= state << 5;
        return (state >>> 0) / 4294967296;
    };
}
