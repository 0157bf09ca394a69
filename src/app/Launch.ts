import { Guard } from '../engine/Clock';
import { Component } from '../engine/Component';
import { NodeContext } from '../view/NodeContext';
import { AppSetup } from './AppSetup';
import { BusinessAppNode } from './BusinessAppNode';

/** Starts the game, drives it in every frame, and ends it when its node is destroyed. */
export class Launch extends Component {
    private readonly _setup = new AppSetup();
    private _app?: BusinessAppNode;

    /** Begins with whatever could be loaded: a missing table is no reason to show nothing. */
    override OnLoad() {
        const manifest = this._setup.Init();
        const app = new BusinessAppNode(new NodeContext());
        this._app = app;
        manifest.On(() => app.LoadAsync().On(() => app.Enable()));
    }

    /** Does nothing the first time, when the application has yet to load. */
    override OnEnable() {
        this._app?.Enable();
    }

    override Update(dt: number) {
        Guard('AppSetup.OnUpdate', () => this._setup.OnUpdate(dt));
        this._app?.OnUpdate(dt);
    }

    override LateUpdate(dt: number) {
        this._setup.OnLateUpdate(dt);
        this._app?.OnLateUpdate(dt);
    }

    override OnDisable() {
        this._app?.Disable();
    }

    override OnDestroy() {
        this._app?.UnloadAsync().On(() => this._setup.Dispose());
    }
}
