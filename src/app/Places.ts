import type { Places } from '../view/SceneMgr';

/** The classes of all scenes and rooms. */
export const places: Places = {
    scenes: {},
    pages: {},
};
