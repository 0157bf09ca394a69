import { CloneBranch } from '../../engine/assets/Build';
import { Component } from '../../engine/Component';
import { UIParticle } from './UIParticle';

/** Sets off a burst of sparks on demand, one at a time. */
export class UIParticleCtrl extends Component {
    /** The burst that is copied; it stays hidden itself. */
    protected _particlePrefab: UIParticle | null = null;
    private _live: UIParticle | null = null;

    LoadAndPlay() {
        if (this._live || !this._particlePrefab) return;
        const node = CloneBranch(this._particlePrefab.Node);
        const particle = node.GetComponent(UIParticle);
        if (!particle) return;
        this._live = particle;
        node.MoveTo(0, 0);
        node.Active = true;
        this.Node.Add(node);
        particle.Play();
        particle.AutoDestroy(this.Forget, this);
    }

    StopAndDestroy() {
        this._live?.Node.Destroy();
        this._live = null;
    }

    DestroyParticle() {
        this.StopAndDestroy();
    }

    private Forget() {
        this._live = null;
    }
}
