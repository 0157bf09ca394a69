import type { C1Bedchamber_W2Model } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { C1Bedchamber_W2StoryCtrl } from './C1Bedchamber_W2Story';
import { LeafX, PlaceWall2, RailY, RefreshWall2 } from './DrawWall2';

/** The bedroom's second wall: a balcony, a clothes rail out of reach, and everything to wash and iron. */
export class C1Bedchamber_W2Ctrl extends C1Ctrl<C1Bedchamber_W2Model> {
    /** `isBinFalling`: the player is brought here to see it. */
    OnShow(isBinFalling = false) {
        this.OnClick('WashingMachineBtn', () => C1.OpenNear('C1Bedchamber_W2WashingMachine'));
        this.OnClick('IronBoardSwitchOn', () => C1.OpenNear('C1Bedchamber_W2IronBoard'));
        this.OnClick('IronBoardSwitchOff', this.UnfoldBoard);
        this.OnClick('DoorRightBtn', () =>
            C1.Has('BALCONY_DOOR_OPEN')
                ? this.GiveWay(this.ViewModel.DoorRightBtn, 'GlassIsTouched')
                : C1.Add('BALCONY_DOOR_OPEN'),
        );
        this.OnClick('JoystickSwitchOff', () =>
            C1.UseSelected('Crank') ? C1.Add('CLOTHES_RAIL_DOWN') : C1.Tip('RailNeedsCrank'),
        );
        this.OnClick('ClothesHangerBtn', () =>
            C1.Has('CLOTHES_RAIL_DOWN') ? C1.Pick('WireHanger') : C1.Tip('RailIsTooHigh'),
        );
        this.OnClick('ClothesBtn', () => C1.Pick('DirtyClothes'));
        this.OnClick('IronBtn', () => C1.Pick('SteamIron'));
        this.OnClick('LaundryBtn', () => C1.Pick('Detergent'));
        this.OnClick('AshbinPaperBtn', this.OnPaper);
        this.OnClick('NoteBtn', () => C1.Tip('CodesHideInClues'));
        this.OnClick('ClothingBtn', () => C1.Tip('CostumeIsFromDebut'));
        this.OnClick('DesktopBtn', () => C1.Tip(C1.IsSelected('SteamIron') ? 'RosesNeedTheirWater' : 'RosesAreFresh'));
        PlaceWall2(this.ViewModel);
        this.Draw(() => RefreshWall2(this.ViewModel));
        this.OnFlag('BALCONY_DOOR_OPEN', this.SlideLeaf);
        this.OnFlag('CLOTHES_RAIL_DOWN', this.LowerRail);
        this.OnFlag('PHONE_SUBMIT_PHOTOS', this.ShowBin);
        this.OnEvent('C1_W2_ASHBIN_DOWN', this.ToppleBin);
        if (isBinFalling) this.ToppleBin();
        else this.ShowBin();
    }

    private UnfoldBoard() {
        C1.Add('IRON_BOARD_OPEN');
        C1.Sound('IroningBoardUnfolds');
    }

    private SlideLeaf() {
        C1.Sound('SlidingDoorRolls');
        this.Tween(this.ViewModel.DoorRightBtn.Node).To(0.6, { X: LeafX.open }).Start();
    }

    /** Two turns of the crank. */
    private LowerRail() {
        C1.Sound('ClothesRailTurns');
        this.Tween(this.ViewModel.JoystickNode).To(2, { Angle: 720 }).Start();
        this.Tween(this.ViewModel.ClothesRail).To(2, { Y: RailY.down }).Start();
    }

    private OnPaper() {
        C1.Pick('CrumpledNewspaper');
        C1.Target = 'ReadNewspaper';
        this.ShowBin();
    }

    private ShowBin() {
        const { AshbinSpine } = this.ViewModel;
        if (C1.Picked('CrumpledNewspaper')) AshbinSpine.SetAnimation('animation_daoxiadaiji_wuzhituan', true);
        else if (C1.Has('PHONE_SUBMIT_PHOTOS')) AshbinSpine.SetAnimation('animation_daoxiadaiji', true);
        else AshbinSpine.SetAnimation('animation_daiji', true);
    }

    /** The wind throws the ash bin over, and the paper out of it. */
    private ToppleBin() {
        C1.Sound('BinFallsOver');
        this.ViewModel.AshbinSpine.SetAnimation('animation_daoxia', false, () => this.ShowBin());
        C1.FreeMap();
    }
}

export const C1Bedchamber_W2 = DefineView(UIKeys.C1Bedchamber_W2, C1Bedchamber_W2Ctrl, C1Bedchamber_W2StoryCtrl);
