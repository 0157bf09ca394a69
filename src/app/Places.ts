import { LoginScene } from '../services/LoginScene';
import { UpdateScene } from '../services/UpdateScene';
import type { Places } from '../view/SceneMgr';

/** The classes of all scenes and rooms. */
export const places: Places = {
    scenes: { LoginScene, UpdateScene },
    pages: {},
};
