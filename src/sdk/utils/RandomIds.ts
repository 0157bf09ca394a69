import { host } from '../../engine/Engine';
import { outside } from '../Vendors';

const pool = new Uint8Array(256);
let used = pool.length;

/** A random version-4 UUID. Players are told apart by it, and the game's dice have too few faces for that. */
export function uuid() {
    const bytes = randomBytes(16);
    bytes[6] = (bytes[6] & 0x0f) | 0x40;
    bytes[8] = (bytes[8] & 0x3f) | 0x80;
    const digits = [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');
    return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

/** At most as many as the pool has. */
export function randomBytes(count: number) {
    if (used + count > pool.length) GatherChance();
    used += count;
    return pool.slice(used - count, used);
}

/** Fills the pool anew: from the system, or, where it offers nothing, from the dice until WeChat has answered. */
export function GatherChance() {
    used = 0;
    if (outside.crypto) return outside.crypto.getRandomValues(pool);
    for (let i = 0; i < pool.length; i++) pool[i] = Math.floor(host.clock.Random() * 256);
    outside.wx?.getUserCryptoManager().getRandomValues({
        length: pool.length,
        success: ({ randomValues }) => {
            pool.set(new Uint8Array(randomValues));
            used = 0;
        },
    });
}
