import { WriteSaves } from '../tests/player/Saves';
import './Print';

/** Plays the whole story, where something has changed since, and keeps a save of each of its turns for the panel. */
await WriteSaves();
process.exit();
