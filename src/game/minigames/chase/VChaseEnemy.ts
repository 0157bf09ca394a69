import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import { LEnemy } from './LActor';
import { VChaseEntity } from './VChaseEntity';

/** Seconds in which the bar shows what a spray has done. */
const DrainTime = 1;

/** How far above his eyes the bar hangs. */
const BarHeight = 160;

/** The second one is new here. */
export function MakeYoung(guard: DisplayNode) {
    for (const part of guard.Branch()) {
        if (part.Name.startsWith('Young')) part.Active = true;
        else if (part.Name.startsWith('Old')) part.Active = false;
    }
}

/** A guard, and above him what is left of his zeal. */
export class VChaseEnemy extends VChaseEntity<'EnemyWalk' | 'EnemyBeHit' | 'EnemyGivesUp'> {
    protected _hpNode: DisplayNode | null = null;
    protected _hpProgress: UISprite | null = null;
    /** Around his face while a spray would reach it. */
    protected _aimNode: DisplayNode | null = null;
    protected _isYoung = false;
    private _hp = LEnemy.Max;
    private _zeal = 1;
    private _drain: Tween | null = null;

    /** Who has none left sits down and weeps, and is left behind. */
    Show(enemy: LEnemy | undefined, isInReach = false) {
        this.Node.Active = enemy !== undefined;
        if (!enemy) return;
        if (enemy.Hp < this._hp) this.Suffer(enemy.Hp);
        if (this._aimNode) this._aimNode.Active = isInReach && enemy.Hp > 0;
        this.Place(enemy.X, enemy.Direction);
        if (enemy.Hp === 0) this.Move('EnemyGivesUp');
        else this.Move(enemy.IsStanding ? 'EnemyBeHit' : 'EnemyWalk');
        this.PlaceBar();
    }

    /** Ready for the next chase. */
    Reset() {
        if (this._isYoung && this._ani) MakeYoung(this._ani.Node);
        this._drain?.Stop();
        this._hp = LEnemy.Max;
        this.Zeal = 1;
        this.HasBar = true;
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

    /** Over his head, also while he reels. */
    private PlaceBar() {
        const eyes = this._ani?.Node.Find('Tears');
        if (!eyes) return;
        const { x, y } = this.Node.ToLocal(eyes.ToWorld({ x: 0, y: 0 }));
        this._hpNode?.MoveTo(x, y + BarHeight);
    }

    private Suffer(hp: number) {
        this._hp = hp;
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_389);
        this._drain?.Stop();
        // Most of it at once: the last bar is only seen for half a second.
        this._drain = new Tween<VChaseEnemy>(this)
            .To(DrainTime, { Zeal: hp / LEnemy.Max }, 'cubicOut')
            .Call(() => {
                if (hp === 0) this.HasBar = false;
            })
            .Start();
    }
}
