import { existsSync } from 'node:fs';
import '../src/app/Places';
import { LoadAllScreenCode } from '../src/app/ScreenCode';
import { UIKeys } from '../src/view/UIKeys';

/** Tells how far the game has come: how many of its screens are drawn, and how many of those do something. */
await LoadAllScreenCode();
const screens = Object.values(UIKeys);
const drawn = screens.filter((screen) => existsSync(`assets/${screen.key}.svg`));
const played = drawn.filter((screen) => screen.factory);
console.log(`screens: ${screens.length} in the catalogue, ${drawn.length} drawn, ${played.length} of them with code`);
