import type { AsyncGroup } from '../core/async/AsyncGroup';
import type { Context } from '../core/Context';
import { FrameHook } from '../core/Hooks';
import { Log } from '../core/Log';
import { ToError } from '../core/ToError';
import { TimerProxy } from '../core/time/TimerProxy';
import { InstanceOf } from '../engine/assets/Build';
import type { DisplayNode } from '../engine/DisplayNode';
import type { CtrlHooks } from './CtrlHooks';
import type { UIBaseCtrl } from './UIBaseCtrl';
import { UIPanel } from './UIPanel';

export type Ctrl = UIBaseCtrl & CtrlHooks;
export type CtrlType = new (view: UIView) => Ctrl;

/** A screen that exists: its nodes, and the controllers that give them life, called in the order of their listing. */
export class UIView {
    readonly Timer = new TimerProxy();
    /** The drawing's parts by their names. */
    readonly Model: object;
    /** The layer that its opener asked for; absent when the drawing chose. */
    Layer?: string;
    protected readonly _controllers: readonly Ctrl[];
    private readonly _updates = new FrameHook('OnUpdate');
    private readonly _lateUpdates = new FrameHook('OnLateUpdate');

    constructor(
        readonly Guid: number,
        readonly Node: DisplayNode,
        readonly Context: Context,
        controllers: readonly CtrlType[],
    ) {
        this.Model = InstanceOf(Node)?.Fields ?? {};
        this._controllers = controllers.map((type) => new type(this));
        for (const controller of this._controllers) {
            this._updates.Add(controller);
            this._lateUpdates.Add(controller);
        }
    }

    /** The layer that the drawing names. */
    get DefaultLayerName() {
        return this.Node.GetComponent(UIPanel)?.LayerName ?? '';
    }

    get IsFilm() {
        return this.Node.GetComponent(UIPanel)?.IsFilm ?? false;
    }

    OnPreShow(group: AsyncGroup, data: unknown) {
        for (const controller of this._controllers) {
            this.Guard(controller, 'OnPreShow', () => controller.OnPreShow?.(group, data));
        }
    }

    Show(data: unknown) {
        this.Node.Active = true;
        for (const controller of this._controllers) {
            controller.Enable = true;
            this.Guard(controller, 'OnShow', () => controller.OnShow?.(data));
        }
    }

    Hide() {
        for (const controller of this._controllers) {
            this.Guard(controller, 'OnHide', () => controller.OnHide?.());
            controller.Enable = false;
            controller.EndSubscriptions();
        }
        this.Node.Active = false;
    }

    OnUpdate(dt: number) {
        this._updates.Call(dt);
    }

    OnLateUpdate(dt: number) {
        this._lateUpdates.Call(dt);
    }

    Dispose() {
        this.Timer.Dispose();
        for (const controller of this._controllers) controller.EndSubscriptions();
    }

    protected Guard(controller: Ctrl, hook: keyof CtrlHooks, call: () => void) {
        try {
            call();
        } catch (thrown) {
            const { message, stack } = ToError(thrown);
            Log.Error(`${controller.constructor.name}.${hook} error: ${message}\nfunction: ${stack}`);
        }
    }
}
