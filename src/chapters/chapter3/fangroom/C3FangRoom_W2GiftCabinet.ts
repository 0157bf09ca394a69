import type { C3FangRoom_W2GiftCabinetModel } from '#models';
import { GetChannelEggIndex, NeedChannelEgg } from '../../../services/ChannelEggUtil';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import { OpenGift } from './Gift';

/** Seconds for which the lock shines, and for which it is dark again; and how often it changes. */
const BlinkTime = 0.25;
const Blinks = 5;

/** The cabinet with the present from near. It opens to one finger, and that is not here. */
export class C3FangRoom_W2GiftCabinetCtrl extends C3Ctrl<C3FangRoom_W2GiftCabinetModel> {
    OnShow() {
        const { FlashSpriteNode, ChannelEggMultiSprite } = this.ViewModel;
        this.OnClick('LockBtn', this.OnLockTouched);
        this.OnClick('GiftBtn', () => C3.Pick('UnopenedGift'));
        this.OnClick('EmptyBtn', () => C3.Tip('OnlyDustIsLeft'));
        this.OnSeen('UnopenedGift', OpenGift);
        FlashSpriteNode.Active = false;
        ChannelEggMultiSprite.Node.Active = NeedChannelEgg();
        ChannelEggMultiSprite.Index = GetChannelEggIndex();
        this.Draw(this.Refresh);
        if (C3.Told('GiftFromLastYear') && !C3.Told('MissingFingerprint')) this.TryOwnFinger();
        else OpenGift();
    }

    private Refresh() {
        const { CabinetSwitch, GiftBtn } = this.ViewModel;
        CabinetSwitch.State = C3.Used('FingerprintTape') && !this.IsMoving;
        GiftBtn.Node.Active = !C3.Picked('UnopenedGift');
    }

    private TryOwnFinger() {
        C3.Story('MissingFingerprint')
            .OnCompleted(() => C3.ShowTarget('OpenGiftCabinet'))
            .Show();
    }

    private OnLockTouched() {
        const { LockBtn, FlashSpriteNode: light } = this.ViewModel;
        if (C3.Used('FingerprintTape')) {
            this.GiveWay(LockBtn, 'GlassIsTouched');
        } else if (C3.UseSelected('FingerprintTape')) {
            const flip = () => {
                light.Active = !light.Active;
            };
            C3.Sound('FingerprintLockOpens');
            flip();
            this.Perform(this.Tween(this).Delay(BlinkTime).Call(flip).Repeat(Blinks));
        } else {
            C3.Tip('LockNeedsFingerprint');
        }
    }
}

export const C3FangRoom_W2GiftCabinet = DefineView(UIKeys.C3FangRoom_W2GiftCabinet, C3FangRoom_W2GiftCabinetCtrl);
