import { WriteSaves } from '../tests/Saves';

/** Plays the whole story, where something has changed since, and keeps a save of each of its turns for the panel. */
console.info = () => {};
await WriteSaves();
process.exit();
