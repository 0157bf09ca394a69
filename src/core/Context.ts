import type { ResProxy } from '../res/ResProxy';
import type { PageProxy } from '../view/PageProxy';
import type { SceneMgr } from '../view/SceneMgr';
import type { UIProxy } from '../view/UIProxy';

/**
 * What a node works with. A scene or page has some of it to itself and shares the rest with its parent;
 * `Dispose` gives back only what is its own.
 */
export interface Context {
    /** Loads; what was loaded here is given back with the context. */
    readonly Res: ResProxy;
    readonly Scene: SceneMgr;
    /** The rooms of the running scene. */
    readonly Page: PageProxy;
    /** Opens screens; they are closed with the context. */
    readonly UI: UIProxy;
    Dispose(): void;
}
