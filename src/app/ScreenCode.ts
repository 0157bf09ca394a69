import { screens } from '#screens';
import { ScenesCode } from '../view/SceneMgr';

/** All that lies beyond the title, once its code has come. */
let beyond: typeof import('./Places') | undefined;

/** The code of a bundle's screens comes with the first of them that is opened, that of the scenes with the first after the title. */
export function LoadScreenCode(bundle: string) {
    return bundle === ScenesCode ? loadScenes() : screens[bundle]?.();
}

/** A further run of the game finds the scenes there. */
export function OpenKnownPlaces() {
    beyond?.OpenPlaces();
}

async function loadScenes() {
    beyond = await import('./Places');
    beyond.OpenPlaces();
}

/** For tests, whose frames do not wait for modules. */
export function LoadAllScreenCode() {
    return Promise.all([loadScenes(), ...Object.values(screens).map((load) => load())]);
}
