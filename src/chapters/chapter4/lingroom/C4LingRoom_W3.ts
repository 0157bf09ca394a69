import type { C4LingRoom_W3Model } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { C4LingRoom_W3StoryCtrl } from './C4LingRoom_W3Story';

/** Of thirteen cards, four are left when nobody can go on. */
const PlayedCards = 9;

/** 绫花's third wall: the door, a game of cards, a white board, and a painting at the end of a cable. */
export class C4LingRoom_W3Ctrl extends C4Ctrl<C4LingRoom_W3Model> {
    OnShow() {
        this.OnClick('SunCreamBtn', () => C4.Pick('Sunscreen'));
        this.OnClick('PaintingBtn', () => C4.OpenNear('C4LingRoom_W3Painting'));
        this.OnClick('BoardBtn', this.OnBoard);
        this.OnClick('UnoBtn', () => C4.OpenNear('C4LingRoom_W3Uno'));
        this.OnClick('BagBtn', () => C4.OpenNear('C4LingRoom_W3Door'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { SunCreamBtn, MapSprite, BagBtn, DarkNode, LightNode, FullHands, LastCards } = this.ViewModel;
        SunCreamBtn.Node.Active = !C4.Picked('Sunscreen');
        MapSprite.Active = C4.Used('CityMap');
        BagBtn.Node.Active = !C4.Picked('Basket');
        DarkNode.Active = C4.Has('LINGROOM_POWER_DISCONNECT');
        LightNode.Active = !DarkNode.Active;
        LastCards.Active = C4.Progress.UnoCardIndexs.length >= PlayedCards;
        FullHands.Active = !LastCards.Active;
    }

    /** With the power back, nobody has to look for a station. */
    private OnBoard() {
        if (C4.Has('LINGROOM_POWER_CONNECTED')) this.GiveWay(this.ViewModel.BoardBtn, 'PaperIsTouched', 'MapHasServed');
        else C4.OpenNear('C4LingRoom_W3Board');
    }
}

export const C4LingRoom_W3 = DefineView(UIKeys.C4LingRoom_W3, C4LingRoom_W3Ctrl, C4LingRoom_W3StoryCtrl);
