import { AssetModule } from './AssetModule';
import { ResMgr } from './ResMgr';

/** The loader of one owner, such as a scene's `Context.Res`: `Dispose` gives back all that was loaded through it. */
export class ResProxy extends AssetModule {
    override readonly Flag = ResMgr.Instance.Join(this);

    override Dispose() {
        ResMgr.Instance.Leave(this);
        super.Dispose();
    }
}
