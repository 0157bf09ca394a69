import type { C1Bedchamber_W2IronBoardModel } from '#models';
import { ItemService } from '../../../game/systems/items/ItemService';
import { UIDragItem } from '../../../widgets/drags/UIDragItem';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { DrawCord } from './DrawCord';

/** How much of the paper has to be smooth before it can be read. */
const Enough = 0.75;
/** Seconds for which the smooth page is read in any case, and after which it speaks by itself. */
const LeastReading = 2;
const Reading = 9;
/** When, in the pictures of what the paper says, the player understands. */
const Shock = 3;

/** The ironing board from near: an iron that wants a cord and water, and a newspaper that nobody can read yet. */
export class C1Bedchamber_W2IronBoardCtrl extends C1Ctrl<C1Bedchamber_W2IronBoardModel> {
    OnShow() {
        const { IronDrag, IronDragNode, NewspaperImgEffect, ContentAnimation } = this.ViewModel;
        this.OnClick('BoardBtn', this.OnBoard);
        this.OnNode(this.ViewModel.Moth.Node, 'touch-start', this.OnMoth);
        this.OnClick('IronBtn', this.OnIron);
        this.OnClick('NewspaperBtn', () => {
            if (C1.Has('IRB_IRONED_PAPER')) C1.Sound('PaperIsTouched');
            else if (!C1.UseSelected('SteamIron')) C1.Tip('PaperIsCrumpled');
        });
        this.OnNode(IronDrag.Node, UIDragItem.EventType.DragStart, () => C1.Sound('IronGlides'));
        this.OnNode(IronDrag.Node, UIDragItem.EventType.DragMove, () => {
            this.LayCord();
            NewspaperImgEffect.Fill(IronDragNode.ToWorld({ x: 0, y: 0 }));
        });
        this.OnNode(IronDrag.Node, UIDragItem.EventType.DragEnd, this.OnLetGo);
        this.OnSignal(NewspaperImgEffect.ProgressEvent, this.OnSmoothed);
        this.OnNode(ContentAnimation.Node, UIAnimation.EventFinished, this.OnRead);
        this.Draw(this.Refresh);
        if (C1.Has('IRB_IRONED_PAPER') && !C1.Has('HAS_FOCUS_PAPER')) this.Read();
    }

    OnHide() {
        C1.Hush('IronGlides');
        this.ViewModel.ContentAnimation.Stop();
        this.ViewModel.ContentAnimation.Node.Active = false;
    }

    private Refresh() {
        const { IronBtn, IronSwitch, IronLine, PaperGroup, NewspaperImgEffect } = this.ViewModel;
        const isSmooth = C1.Has('IRB_IRONED_PAPER');
        IronBtn.Node.Active = C1.Used('SteamIron');
        // When its work is done it stands beside the paper again.
        IronSwitch.State = this.IsHot && !isSmooth;
        IronLine.Node.Active = C1.Used('PowerCord');
        PaperGroup.Active = C1.Used('CrumpledNewspaper');
        NewspaperImgEffect.Node.Active = !isSmooth;
        this.LayCord();
    }

    private get IsHot() {
        return C1.Used('SteamIron', 'PowerCord', 'WaterBottle');
    }

    /** The whole board is the place for iron and paper, and what the iron wants may be meant for it. */
    private OnBoard() {
        if (C1.UseSelected('SteamIron') || C1.UseSelected('CrumpledNewspaper')) return;
        const isForIron = C1.IsSelected('PowerCord') || C1.IsSelected('WaterBottle');
        if (isForIron && C1.Used('SteamIron')) this.OnIron();
        else if (isForIron) C1.Tip('IronBelongsOnBoard');
        else if (C1.Picked('CrumpledNewspaper') || ItemService.Instance.CurrentItem === undefined) this.LookForPaper();
        else C1.Tip('DoesNotBelongHere');
    }

    /** What lies beneath has the touch too: whoever brings something, or reaches for the hot iron, means that. */
    private OnMoth() {
        if (ItemService.Instance.CurrentItem === undefined && !this.IsHot) C1.Tip('MothKnowsLamps');
    }

    private OnLetGo() {
        C1.Hush('IronGlides');
        if (!C1.Used('CrumpledNewspaper')) this.LookForPaper();
    }

    /** What there is to iron on the bare board, or what has to be done before there is something. */
    private LookForPaper() {
        if (C1.Has('IRB_IRONED_PAPER')) C1.Sound('ClothIsTouched');
        else if (C1.Has('PHONE_SUBMIT_PHOTOS')) C1.Tip('IronFlattensPaper');
        else if (this.IsHot) C1.Tip('PhotosComeFirst');
        else C1.Sound('ClothIsTouched');
    }

    private OnIron() {
        if (C1.Has('IRB_IRONED_PAPER')) {
            C1.Sound('MetalIsTouched');
        } else if (!C1.Used('PowerCord')) {
            if (!C1.UseSelected('PowerCord')) C1.Tip('IronNeedsPower');
        } else if (C1.UseSelected('WaterBottle')) {
            C1.Sound('IronSteams');
        } else {
            C1.Tip('IronNeedsSteam');
        }
    }

    private OnSmoothed(part: number) {
        if (part < Enough || C1.Has('IRB_IRONED_PAPER')) return;
        C1.Hush('IronGlides');
        C1.Add('IRB_IRONED_PAPER');
        C1.Target = 'None';
        // Until the player has said what they read.
        C1.HoldMap('Newspaper');
        this.Read();
    }

    /** First the page itself, for as long as its reader likes; then what it says, as they see it before their eyes. */
    private Read() {
        let isBegun = false;
        const goOn = () => {
            if (isBegun) return;
            isBegun = true;
            const { ContentAnimation } = this.ViewModel;
            ContentAnimation.Node.Active = true;
            ContentAnimation.Play('read');
            this.After(Shock, () => C1.Sound('ThoughtStrikes'));
        };
        this.After(LeastReading, () => this.OnNode(this.ViewNode, 'touch-start', goOn, true));
        this.After(Reading, goOn);
    }

    private OnRead() {
        C1.Add('HAS_FOCUS_PAPER');
        this.Close();
    }

    /** The cord sags from its socket to the iron. */
    private LayCord() {
        const { IronLine, IronSwitch, IronDrag, IronBtn } = this.ViewModel;
        const iron = IronSwitch.State ? IronDrag : IronBtn;
        DrawCord(IronLine, IronLine.Node.ToLocal(iron.Node.ToWorld({ x: 0, y: 0 })));
    }
}

export const C1Bedchamber_W2IronBoard = DefineView(UIKeys.C1Bedchamber_W2IronBoard, C1Bedchamber_W2IronBoardCtrl);
