import { components } from '#components';
import { ForgetSingletons } from '../core/Singleton';
import { RegisterComponents } from '../engine/assets/Build';
import { Component } from '../engine/Component';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import type { Host } from '../engine/Host';
import { SplashComponent } from '../platform/SplashComponent';
import { NodeContext } from '../view/NodeContext';
import { AppSetup } from './AppSetup';
import { BusinessAppNode } from './BusinessAppNode';

/**
 * Begins a run of the game, in a browser as in a test; nothing of an earlier run is left. From then on every
 * `stage.Frame` drives it. Destroying the node that this gives back ends the game in order.
 */
export function StartGame(on: Host) {
    ForgetSingletons();
    StartEngine(on);
    RegisterComponents(components);
    const game = new DisplayNode('Game');
    game.AddComponent(Launch);
    stage.Root.Add(game);
    return game;
}

/** Starts the game, drives it in every frame, and ends it when its node is destroyed. */
class Launch extends Component {
    private readonly _setup = new AppSetup();
    private readonly _splash = new DisplayNode('Splash');
    private _app?: BusinessAppNode;

    /** Begins with whatever could be loaded: a missing table is no reason to show nothing. */
    override OnLoad() {
        const manifest = this._setup.Init();
        const app = new BusinessAppNode(new NodeContext());
        this._app = app;
        manifest.On(() =>
            app.LoadAsync().On(() => {
                app.Enable();
                // Its end starts the music, so nobody may miss it.
                this._splash.AddComponent(SplashComponent);
                stage.Root.Add(this._splash);
            }),
        );
    }

    /** Does nothing the first time, when the application has yet to load. */
    override OnEnable() {
        this._app?.Enable();
    }

    override Update(dt: number) {
        this._setup.OnUpdate(dt);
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
        this._splash.Destroy();
        this._app?.UnloadAsync().On(() => this._setup.Dispose());
    }
}
