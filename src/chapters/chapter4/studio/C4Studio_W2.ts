import type { C4Studio_W2Model } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { Shine } from './Lights';
import { PhotoMiddle } from './PhotoPieces';
import { IsHalfTaken, TakeHalf } from './Pliers';

/** How small the picture board is from here, and how much higher its pieces hang. */
const Far = 0.214;
const Up = 10;

/** The studio's second wall: the screen that waits for somebody, and much to fill the gap with. */
export class C4Studio_W2Ctrl extends C4Ctrl<C4Studio_W2Model> {
    OnShow() {
        this.OnClick('FlowerBtn', () => C4.Pick('FakeBouquet'));
        this.OnClick('PliersBtn', () => TakeHalf('BluePliersHalf'));
        this.OnClick('PropsBoxBtn', () => C4.OpenNear('C4Studio_W2Clock'));
        this.OnClick('ProjectorBtn', () => C4.OpenNear('C4Studio_W2Projector'));
        this.OnClick('PlateBtn', () => C4.OpenNear('C4Studio_W2Projector'));
        this.OnClick('ScreenBtn', () => C4.OpenNear('C4Studio_W2Screen'));
        this.OnClick('BlackBoxBtn', () => C4.OpenNear('C4Studio_W2BlackBox'));
        this.OnClick('PicBtn', () => C4.OpenNear('C4Studio_W2Pic'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { FlowerBtn, VeilNode, PliersBtn, ProjectorSprite, ProjectorSpine, Beam } = this.ViewModel;
        const { StandIn, Wait, BlackBoxOpen } = this.ViewModel;
        FlowerBtn.Node.Active = !C4.Picked('FakeBouquet');
        VeilNode.Active = !C4.Picked('Veil');
        PliersBtn.Node.Active = !IsHalfTaken('BluePliersHalf');
        ProjectorSprite.Angle = C4.Has('PROJECTOR_SWITCH_OPEN_CARD_BOX') ? -90 : 0;
        Shine(ProjectorSpine, Beam);
        StandIn.Active = C4.Has('STUDIO_CAMERA_FLASH_END');
        Wait.Active = !StandIn.Active;
        BlackBoxOpen.Active = C4.Has('STUDIO_W2_BLACK_BOX_UNLOCKED');
        this.TurnHands();
        this.HangPictures();
    }

    private TurnHands() {
        const { LongHand, ShortHand } = this.ViewModel;
        const { StudioClockHour: hour, StudioClockMinute: minute } = C4.Progress;
        LongHand.Angle = -6 * minute;
        ShortHand.Angle = -30 * (hour + minute / 60);
    }

    private HangPictures() {
        const { Piece1, Piece2, Piece3, Piece4, Piece5 } = this.ViewModel;
        const { Piece6, Piece7, Piece8, Piece9, Piece10 } = this.ViewModel;
        const pieces = [Piece1, Piece2, Piece3, Piece4, Piece5, Piece6, Piece7, Piece8, Piece9, Piece10];
        const isWhole = PhotoMiddle(C4.Progress.Pictures) !== null;
        for (const [place, piece] of pieces.entries()) {
            const [x, y] = C4.Progress.Pictures[place] ?? [0, 0];
            piece.MoveTo(x * Far, y * Far + Up);
            // They hang loosely, each in its own way.
            piece.Angle = isWhole ? 0 : ((place * 5) % 13) - 6;
        }
    }
}

export const C4Studio_W2 = DefineView(UIKeys.C4Studio_W2, C4Studio_W2Ctrl);
