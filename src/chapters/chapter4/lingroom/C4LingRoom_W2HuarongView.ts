import type { C4LingRoom_W2HuarongViewModel } from '#models';
import { EHuaRongItemType, HuaRongOption } from '../../../game/minigames/blocks/HuaRongBoard';
import { HuaRongGame } from '../../../game/minigames/blocks/HuaRongGame';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { SkipForAd } from '../../SkipForAd';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

const { Exile, Obstacle } = EHuaRongItemType;

/** Each block: its lower left cell, its width and height. */
const layout: readonly ConstructorParameters<typeof HuaRongOption>[] = [
    [0, 0, 2, 1, Obstacle],
    [2, 0, 1, 2, Obstacle],
    [3, 0, 2, 1, Obstacle],
    [4, 1, 2, 1, Obstacle],
    [0, 2, 3, 1, Obstacle],
    [4, 2, 1, 2, Obstacle],
    [5, 2, 1, 3, Obstacle],
    [1, 3, 2, 1, Exile],
    [3, 3, 1, 2, Obstacle],
    [0, 4, 1, 2, Obstacle],
    [3, 5, 3, 1, Obstacle],
];

/** The beauty lamp under its glass, kept by a board of blocks. */
export class C4LingRoom_W2HuarongViewCtrl extends C4Ctrl<C4LingRoom_W2HuarongViewModel> {
    OnShow() {
        const { GamePlayer, ItemLockAni } = this.ViewModel;
        this.OnClick('ResetBtn', this.Reset);
        this.OnClick('BeautyEquipBtn', this.Take);
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('SkipBtn', () =>
            SkipForAd(
                this.Context.UI,
                () => C4.Add('LINGROOM_HUARONG_UNLOCKED'),
                () => this.Open(),
            ),
        );
        this.OnNode(GamePlayer.Node, HuaRongGame.HUA_RONG_GAME_COMPLETED, this.OnSolved);
        ItemLockAni.Node.Active = !C4.Has('LINGROOM_HUARONG_UNLOCKED');
        this.Reset();
        this.Draw(this.Refresh);
        if (C4.Has('LINGROOM_HUARONG_UNLOCKED')) this.CheckSoon(this.Take);
    }

    OnHide() {
        this.ViewModel.GamePlayer.Dispose();
        this.ViewModel.ItemLockAni.Stop();
    }

    private Refresh() {
        const { BeautyEquipBtn, SkipBtn } = this.ViewModel;
        const isOpen = C4.Has('LINGROOM_HUARONG_UNLOCKED');
        BeautyEquipBtn.Node.Active = !C4.Picked('BeautyLamp');
        SetItemButtonTransition(BeautyEquipBtn, isOpen);
        SkipBtn.Node.Active = !isOpen;
    }

    private Reset() {
        this.ViewModel.GamePlayer.Reset(layout.map((block) => new HuaRongOption(...block)));
    }

    private OnSolved() {
        if (C4.Has('LINGROOM_HUARONG_UNLOCKED')) return;
        C4.Add('LINGROOM_HUARONG_UNLOCKED');
        this.Open();
    }

    private Open() {
        C4.Sound('SmallLockOpens');
        this.ViewModel.ItemLockAni.Play('open');
        this.CheckSoon(this.Take);
    }

    private Take() {
        if (C4.Has('LINGROOM_HUARONG_UNLOCKED')) C4.Pick('BeautyLamp');
        else C4.Tip('GlassCoverIsShut');
    }
}

export const C4LingRoom_W2HuarongView = DefineView(UIKeys.C4LingRoom_W2HuarongView, C4LingRoom_W2HuarongViewCtrl);
