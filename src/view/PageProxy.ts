import type { Context } from '../core/Context';
import { NodeContext } from './NodeContext';
import { NodeRunner } from './NodeRunner';
import type { PageKeys } from './PageKeys';
import { SceneMgr } from './SceneMgr';

/** The pages of a scene, each a room with its walls: `Context.Page`. Pages hear no frames and are told of nowhere. */
export class PageProxy extends NodeRunner<PageKeys> {
    private _wanted?: PageKeys;
    private _sceneRuns = false;
    private _waiting: (() => void)[] = [];

    constructor(private readonly _scene: Context) {
        super();
    }

    get FocusPage() {
        return this.Focus;
    }

    /** Runs a page in place of the present one; of several requests the last one counts. */
    OpenPageAsync(key: PageKeys, data?: unknown) {
        this._wanted = key;
        return this.Run(key, data);
    }

    /**
     * The scene runs now. Its first page has waited for this: a wall may ask for a story as soon as it is shown,
     * and the scene must be listening.
     */
    Begin() {
        this._sceneRuns = true;
        const waiting = this._waiting;
        this._waiting = [];
        for (const enter of waiting) enter();
    }

    protected override Make(key: PageKeys) {
        return new SceneMgr.Instance.Places.pages[key](new NodeContext(this._scene));
    }

    protected override WhenDue(key: PageKeys, enter: () => void) {
        const decide = () => {
            if (key === this._wanted) enter();
            else this.Remove(key);
        };
        super.WhenDue(key, () => {
            if (this._sceneRuns) decide();
            else this._waiting.push(decide);
        });
    }
}
