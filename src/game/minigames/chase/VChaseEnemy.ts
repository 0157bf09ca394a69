import { AudioDefine } from '../../../audio/AudioDefine';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import type { UISprite } from '../../../widgets/UISprite';
import { LEnemy } from './LActor';
import { VChaseEntity } from './VChaseEntity';

/** Seconds in which the bar shows what a spray has done. */
const DrainTime = 1;

/** A guard, and above him what is left of his zeal. */
export class VChaseEnemy extends VChaseEntity<'EnemyWalk' | 'EnemyBeHit'> {
    protected _hpNode: DisplayNode | null = null;
    protected _hpProgress: UISprite | null = null;
    private _hp = LEnemy.Max;
    private _zeal = 1;
    private _drain: Tween | null = null;

    /** Who has none left is gone, a moment later. */
    Show(enemy: LEnemy | undefined) {
        this.Node.Active = enemy !== undefined && (enemy.Hp > 0 || this._zeal > 0);
        if (!enemy || !this.Node.Active) return;
        if (enemy.Hp < this._hp) this.Suffer(enemy.Hp);
        this.Place(enemy.X, enemy.Direction);
        this.Move(enemy.IsStanding ? 'EnemyBeHit' : 'EnemyWalk');
    }

    /** Ready for the next chase. */
    Reset() {
        this._drain?.Stop();
        this._hp = LEnemy.Max;
        this.Zeal = 1;
    }

    get Zeal() {
        return this._zeal;
    }

    set Zeal(part: number) {
        this._zeal = part;
        if (this._hpProgress) this._hpProgress.Fill = { from: 'left', part };
    }

    set HasBar(hasBar: boolean) {
        if (this._hpNode) this._hpNode.Active = hasBar;
    }

    private Suffer(hp: number) {
        this._hp = hp;
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_389);
        this._drain?.Stop();
        this._drain = new Tween<VChaseEnemy>(this).To(DrainTime, { Zeal: hp / LEnemy.Max }).Start();
    }
}
