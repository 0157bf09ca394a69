import type { C4LingRoom_W1Model } from '#models';
import { Tips } from '#names';
import { ComeFrom } from '../../../engine/Guise';
import { GetStore } from '../../../platform/GetStore';
import { RetailIdDefine } from '../../../platform/ISDKChannel';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { C4LingRoom_W1StoryCtrl } from './C4LingRoom_W1Story';
import { IsScriptWaiting, OpenPencilCase, OpenScript } from './DeskThings';

/** Where the pillow lies: on the clips, and pushed up from them. */
const PillowPlaces = { down: -122.5, up: 0 };

/** 绫花's first wall: her bed, her desk, a clock that stopped, and a bookcase full of answers. */
export class C4LingRoom_W1Ctrl extends C4Ctrl<C4LingRoom_W1Model> {
    OnShow() {
        this.OnClick('DataLineBtn', this.OnCable);
        this.OnClick('ScriptBtn', OpenScript);
        this.OnClick('PillowBtn', this.OnPillow);
        this.OnClick('ClipsBtn', () => C4.Tip('PearlsCanBeFelt'));
        this.OnClick('BedsideTableBtn', () => C4.OpenNear('C4LingRoom_W1BedsideTable'));
        this.OnClick('ClockBtn', () => C4.OpenNear('C4LingRoom_W1Clock'));
        this.OnClick('MapBtn', () => C4.Pick('CityMap'));
        this.OnClick('PencilCaseBtn', OpenPencilCase);
        this.OnClick('BookCaseBtn', this.OnBookcase);
        this.OnClick('DeskBtn', () => C4.OpenNear('C4LingRoom_W1Desktop'));
        this.OnClick('BedBtn', () => C4.OpenNear('C4LingRoom_W1Bed'));
        this.OnClick('PostcardBtn', this.OnPostcard);
        this.ViewModel.PillowBtn.Node.Y = PillowPlaces.down;
        this.ViewModel.ChannelDecorationNode.Active = GetStore() === RetailIdDefine.HYKB;
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { DataLineBtn, MapBtn, TuberackSprite, TubeSprite, LostDrops } = this.ViewModel;
        const { BookCaseOpen, SignsShine, ScriptTurns } = this.ViewModel;
        BookCaseOpen.Active = C4.Has('LINGROOM_BOOKCASE_UNLOCKED');
        SignsShine.Node.Active = C4.Told('HiddenPowerBox') && !BookCaseOpen.Active;
        ScriptTurns.Node.Active = IsScriptWaiting();
        LostDrops.Active = !C4.Picked('EyeDrops');
        DataLineBtn.Node.Active = !C4.Picked('DataCable');
        SetItemButtonTransition(DataLineBtn, C4.Told('CatComesHome'));
        MapBtn.Node.Active = !C4.Picked('CityMap');
        TuberackSprite.Active = C4.Used('TestTubeRack');
        TubeSprite.Active = C4.Used('TestTubes');
    }

    private OnCable() {
        if (C4.Told('CatComesHome')) C4.Pick('DataCable');
        else C4.Tip('CableCanWait');
    }

    private OnPillow() {
        const { Node: pillow } = this.ViewModel.PillowBtn;
        const before = pillow.Y;
        pillow.Y = before === PillowPlaces.up ? PillowPlaces.down : PillowPlaces.up;
        ComeFrom(pillow, 0.2, { Y: before - pillow.Y });
        C4.Sound('ClothIsTouched');
    }

    private OnBookcase() {
        if (C4.Told('HiddenPowerBox')) C4.OpenNear('C4LingRoom_W1BookCase');
        else C4.Tip('BookcaseIsLocked');
    }

    private OnPostcard() {
        C4.ShowPicture('C4LingRoomPosterCard', { tipId: Tips.PostcardGivesAddress });
        C4.Add('LINGROOM_HAS_WATCH_POSTCARD');
    }
}

export const C4LingRoom_W1 = DefineView(UIKeys.C4LingRoom_W1, C4LingRoom_W1Ctrl, C4LingRoom_W1StoryCtrl);
