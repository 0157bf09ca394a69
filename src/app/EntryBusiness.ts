import { BaseBusiness } from '../core/BaseBusiness';
import { Platform } from '../core/Platform';
import { SceneKeys } from '../view/SceneKeys';

/** Runs the first scene. Where the platform brings the updates itself, that is the title. */
export class EntryBusiness extends BaseBusiness {
    override OnEnable() {
        const updates = Platform.IsNative || Platform.IsBrowser;
        this.Context.Scene.RunSceneAsync(updates ? SceneKeys.UpdateScene : SceneKeys.LoginScene);
    }
}
