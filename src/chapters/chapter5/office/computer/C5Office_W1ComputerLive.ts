import type { C5Office_W1ComputerModel } from '#models';
import { host } from '../../../../engine/Engine';
import { RunPage } from '../../../../game/flow/Navigation';
import { ApplicationDefine, type PhoneMainIntent } from '../../../../game/phone/PhoneMainIntent';
import { AppDataMgr } from '../../../../state/AppDataMgr';
import { PageKeys } from '../../../../view/PageKeys';
import { ScreenshotAndSave } from '../../../../view/ScreenshotAndSave';
import { UIToggleGroup } from '../../../../widgets/buttons/UIToggleGroup';
import { C5, C5Ctrl, UIKeys } from '../../C5';
import { MoveInDark } from '../../MoveInDark';
import { Grouped, NextCount } from './Viewers';

type Switch = 'LiveShieldSwitch' | 'LiveSystemSwitch';

/** Seconds between two looks at the counter, until a face has been checked, and until the player looks at the chat. */
const Time = { count: 0.1, check: 2, chat: 1.8 };

/** Behind the broadcast: how many watch, and what swallows the player's words. The switches want to see a face. */
export class C5Office_W1ComputerLiveCtrl extends C5Ctrl<C5Office_W1ComputerModel> {
    /** What the next face turns over. */
    private readonly _wishes = new Set<Switch>();

    OnShow() {
        const { ShieldSwitch, SystemSwitch, BrushToggleGroup, Drawingboard } = this.ViewModel;
        this.OnSignal(ShieldSwitch.OnBeforeChange, () => this.AskForFace('LiveShieldSwitch'));
        this.OnSignal(SystemSwitch.OnBeforeChange, () => this.AskForFace('LiveSystemSwitch'));
        this.OnNode(Drawingboard.Node, 'touch-start', this.BeginFace, true);
        this.OnNode(BrushToggleGroup.Node, UIToggleGroup.EventType.TOGGLE_CHANGED, this.TakeBrush);
        this.OnClick('SaveBtn', () => ScreenshotAndSave(Drawingboard.Node.WorldBox));
        this.OnClick('RedrawBtn', () => Drawingboard.Clear());
        this.OnClick('ConfirmBtn', this.Confirm);
        this.OnEvent('PHONE_CLOSE', this.GoOn);
        this.PutAway();
        this.Tween(this)
            .Call(() => this.Count())
            .Delay(Time.count)
            .Repeat()
            .Start();
        this.Draw(this.Refresh);
        this.GoOn();
    }

    private Refresh() {
        const { LiveCtrlNode, ShieldSwitch, SystemSwitch, CountLabel } = this.ViewModel;
        LiveCtrlNode.Active = C5.Has('HAS_UNLOCK_LIVE_BACKEND_CTRL');
        ShieldSwitch.IsOn = C5.Progress.LiveShieldSwitch;
        SystemSwitch.IsOn = C5.Progress.LiveSystemSwitch;
        CountLabel.Text = Grouped(C5.Progress.LiveCount);
    }

    private Count() {
        if (!C5.Has('HAS_UNLOCK_LIVE_BACKEND_CTRL')) return;
        C5.Progress.LiveCount = NextCount(C5.Progress.LiveCount, Time.count, () => host.clock.Random());
    }

    private AskForFace(wish: Switch) {
        const { PaintView, FaceTipLabel } = this.ViewModel;
        this._wishes.add(wish);
        PaintView.Active = true;
        FaceTipLabel.Active = true;
        C5.Sound('HeartIsGained');
        this.TakeBrush();
    }

    /** One half is given; the other is the player's. */
    private BeginFace() {
        this.ViewModel.FaceTipLabel.Active = false;
        this.ViewModel.FaceSpriteNode.Active = true;
    }

    private TakeBrush() {
        this.ViewModel.Drawingboard.SetBrush(this.ViewModel.BrushToggleGroup.CurrentIndex);
    }

    /** Any face will do, also none. */
    private Confirm() {
        const { Drawingboard, FaceSpriteNode, FaceTipLabel, ShieldTipNode, VerdictNode } = this.ViewModel;
        C5.Sound('HeartIsGained');
        for (const wish of this._wishes) C5.Progress[wish] = !C5.Progress[wish];
        if (!C5.Progress.LiveShieldSwitch && !C5.Has('HAS_CLOSE_SHIELD')) {
            C5.Add('HAS_CLOSE_SHIELD');
            this.After(Time.chat, this.OpenChat);
        }
        ShieldTipNode.Active = this._wishes.has('LiveShieldSwitch') && !C5.Progress.LiveShieldSwitch;
        VerdictNode.Active = true;
        FaceSpriteNode.Active = false;
        FaceTipLabel.Active = false;
        Drawingboard.Clear();
        this.HoldInput(Time.check, this.PutAway);
    }

    private PutAway() {
        const { PaintView, ShieldTipNode, VerdictNode, FaceSpriteNode, Drawingboard } = this.ViewModel;
        this._wishes.clear();
        PaintView.Active = false;
        ShieldTipNode.Active = false;
        VerdictNode.Active = false;
        FaceSpriteNode.Active = false;
        Drawingboard.Clear();
    }

    private OpenChat() {
        const intent: PhoneMainIntent = { app: ApplicationDefine.ChatRoom };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
    }

    /** Everybody can read the plans now, and takes them for advertising. */
    private GoOn() {
        const isOnItsWay = AppDataMgr.Instance.UnLockPage.includes(PageKeys.C5Corridor);
        if (!C5.Has('HAS_CLOSE_SHIELD') || !C5.Used('BuildingPlans') || isOnItsWay) return;
        if (C5.Told('TakenForAdvertising')) this.Leave();
        else {
            C5.Story('TakenForAdvertising')
                .SetNotResetBGMOnCompleted(true)
                .OnCompleted(() => this.Leave())
                .Show();
        }
    }

    private Leave() {
        MoveInDark(() => {
            AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C5Corridor);
            return RunPage(PageKeys.C5Corridor, UIKeys.C5Corridor_Main);
        });
    }
}
