import type { C3FangRoom_W2Model } from '#models';
import { Tips } from '#names';
import { AlignType } from '../../../widgets/pictures/AlignType';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import { OpenGift } from './Gift';

const paper = { tipId: Tips.CaterpillarEatsLeaves, alignType: AlignType.Bottom };
const leaves = { tipId: Tips.SomeLeavesAreBitten, needFrame: true };

/** 方纺's second wall: perfumes, pressed leaves, a locked journal, and a present that waits. */
export class C3FangRoom_W2Ctrl extends C3Ctrl<C3FangRoom_W2Model> {
    OnShow() {
        this.OnClick('PerfumeWallBtn', () => C3.OpenNear('C3FangRoom_W2PerfumeWall'));
        this.OnClick('CabinetBtn', () => C3.OpenNear('C3FangRoom_W2Cabinet'));
        this.OnClick('GiftBtn', () => C3.OpenNear('C3FangRoom_W2GiftCabinet'));
        this.OnClick('HandBookBtn', () => C3.OpenNear('C3FangRoom_W2HandBook'));
        this.OnClick('PaperBtn', () => C3.ShowPicture('FangRoomW2Paper', paper));
        this.OnClick('LeavesBtn', () => C3.ShowPicture('FangRoomW2Leaves', leaves));
        this.OnClick('LanternBtn', () => C3.Tip('LanternWaits'));
        this.Draw(this.Refresh);
        OpenGift();
    }

    private Refresh() {
        const { LeafSwitch, Joint, BookLock, GlassSwitch, Reflection, Gift, LanternBtn, Rolls } = this.ViewModel;
        LeafSwitch.State = C3.Has('FANGROOM_W2_CABINET_HAS_UNLOCKED');
        Joint.Active = !C3.Picked('PipeJoint');
        BookLock.Active = !C3.Has('FANGROOM_HANDBOOK_HAS_UNLOCKED');
        GlassSwitch.State = C3.Used('FingerprintTape');
        Reflection.Active = !GlassSwitch.State;
        Gift.Active = !C3.Picked('UnopenedGift');
        LanternBtn.Node.Active = C3.Used('UnopenedGift');
        const needsChecks = C3.Told('DressForFang') && !C3.Picked('CheckedTablecloth');
        Rolls.Remark = needsChecks ? Tips.RollsHaveNoChecks : Tips.ClothIsPiledUp;
    }
}

export const C3FangRoom_W2 = DefineView(UIKeys.C3FangRoom_W2, C3FangRoom_W2Ctrl);
