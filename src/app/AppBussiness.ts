import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { ShakeNode, type Shaker } from '../core/Shaker';
import { UIKeys } from '../view/UIKeys';

/** The layers that tremble in an earthquake. */
const ground = ['Far', 'Near', 'Normal'];

/** Serves two requests that concern the whole screen: an earthquake, and the sound of each click. */
export class AppBussiness extends BaseBusiness {
    private _shakers: Shaker[] = [];

    override OnEnable() {
        this.Listen(EventDefine.APP_SCENE_SHAKE, this.OnShake);
        this.Listen(EventDefine.APP_OPEN_CLICK_VIEW, this.OnOpenClickView);
    }

    override OnDisable() {
        this.CancelShakers();
    }

    /** A new quake begins where the screens really stand, not where the last one has pushed them. */
    private OnShake() {
        this.CancelShakers();
        const screens = ground.flatMap((layer) => this.Context.UI.GetLayerNode(layer)?.Children ?? []);
        this._shakers = screens.filter((screen) => screen.Active).map(ShakeNode);
        for (const shaker of this._shakers) shaker.Start();
    }

    private CancelShakers() {
        for (const shaker of this._shakers) shaker.Stop();
        this._shakers = [];
    }

    private OnOpenClickView() {
        const { UI } = this.Context;
        if (!UI.IsOpened(UIKeys.CommonClickAudioView)) UI.OpenAsync(UIKeys.CommonClickAudioView);
    }
}
