import { host } from '../../engine/Engine';
import { logger } from '../log/Logger';
import { outside } from '../Vendors';

const pool = new Uint8Array(256);
let used = pool.length;
/** Milliseconds; the game must not wait for chance for ever. */
const PATIENCE = 1000;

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

/**
 * Fills the pool anew: from the system, or with what WeChat answers, and from the dice until then. `done` may be called
 * again by an answer that comes late.
 */
export function GatherChance(done = () => {}) {
    used = 0;
    if (outside.crypto) {
        outside.crypto.getRandomValues(pool);
        return done();
    }
    // Two players may have the same dice, but hardly in the same millisecond.
    const { clock } = host;
    for (let i = 0; i < pool.length; i++) pool[i] = (clock.Random() * 256) ^ (clock.Now / 256 ** (i % 6));
    const manager = outside.wx?.getUserCryptoManager?.();
    if (!manager) return done();
    clock.After(PATIENCE, done);
    manager.getRandomValues({
        length: pool.length,
        success: ({ randomValues }) => {
            pool.set(new Uint8Array(randomValues));
            used = 0;
            done();
        },
        fail: (error) => {
            logger.e('WeChat has no random bytes: ', error);
            done();
        },
    });
}
