import type { C3FangRoom_W1Model } from '#models';
import type { Tween } from '../../../engine/Tween';
import { PhoneDataMgr, PhoneState } from '../../../state/PhoneDataMgr';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { UISpine } from '../../../widgets/movements/UISpine';
import { LockTime } from '../../ChapterCtrl';
import { C3, C3Ctrl, DefineView, TipBeforeDress, UIKeys } from '../C3';
import { LeakPosts } from '../C3Business';

/** Seconds from one flower to the next. */
const BloomTime = 1.2;

/** 方纺's first wall: eight thirsty flowers, and the water is on the floor. */
export class C3FangRoom_W1Ctrl extends C3Ctrl<C3FangRoom_W1Model> {
    private _day?: Tween;

    OnShow() {
        this.OnClick('ScreenBtn', this.OnScreen);
        this.OnClick('WaterBtn', () => C3.Tip('FlowersBloomInPuddle'));
        this.OnClick('TableBtn', this.OnTable);
        this.OnClick('CandleBtn', this.OnCandle);
        this.OnClick('GreenHouseBtn', () => C3.Tip('FlowersKeepOwnHours'));
        this.OnEvent('C3_FANGROOM_W1_FLOWING', this.PassDay);
        this.OnFlag('FANGROOM_WATER_PIPE_HAS_CONNECTED', this.LetWaterIn);
        this.ViewModel.WaterpipeSpine.SetAnimation('animation', true);
        this.OpenFlowers(this.IsConnected);
        this.Draw(this.Refresh);
        if (!C3.Told('ThirstyFlowers')) {
            C3.Story('ThirstyFlowers')
                .OnCompleted(() => C3.ShowTarget('RepairIrrigation'))
                .Show();
        }
    }

    /** Whoever turns away at once has the news all the same. */
    OnHide() {
        this.Ring();
    }

    private Refresh() {
        const { TableBtn, WaterBtn, ScreenSwitch, WaterpipeSpine, CandleFire } = this.ViewModel;
        WaterBtn.Node.Active = !this.IsConnected;
        ScreenSwitch.State = this.IsConnected;
        WaterpipeSpine.Node.Active = this.IsConnected;
        CandleFire.Active = C3.Used('Lighter');
        TableBtn.Node.Active = !C3.Picked('CheckedTablecloth');
        SetItemButtonTransition(TableBtn, C3.Told('DressForFang'));
    }

    private get IsConnected() {
        return C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED');
    }

    private OnScreen() {
        C3.OpenNear(this.IsConnected ? 'C3FangRoom_W1Clock' : 'C3FangRoom_W1WaterPipe');
    }

    private OnTable() {
        if (C3.Told('DressForFang')) C3.Pick('CheckedTablecloth');
        else TipBeforeDress('FangLovesSquares');
    }

    private OnCandle() {
        if (C3.Picked('CheckedTablecloth') && !C3.IsSelected('Lighter')) C3.Tip('CandleFeelsCold');
        else C3.OpenNear('C3FangRoom_W1Candle');
    }

    private LetWaterIn() {
        const { WaterpipeSpine } = this.ViewModel;
        this.Refresh();
        this.OpenFlowers(true);
        WaterpipeSpine.SetAnimation('trigger', false, () => WaterpipeSpine.SetAnimation('animation', true));
        this.After(LockTime, () => {
            C3.CloseNear('C3FangRoom_W1WaterPipe');
            this.Ring();
        });
    }

    /** Nobody leaks the same posts twice. */
    private Ring() {
        const isDue = this.IsConnected && !C3.Told('CutPosts');
        if (isDue && PhoneDataMgr.Instance.State !== PhoneState.Bullying) LeakPosts();
    }

    private get Flowers() {
        return this.ViewModel.FlowerGroup.Group;
    }

    private OpenFlowers(areOpen: boolean) {
        for (const flower of this.Flowers) flower.Node.Active = areOpen;
    }

    /** Each flower opens at its hour: the drawing has them in this order. */
    private PassDay() {
        let next = 0;
        const open = () => {
            const flower = this.Flowers[next++];
            if (!(flower instanceof UISpine)) return;
            flower.Node.Active = true;
            flower.SetAnimation('trigger');
        };
        this.OpenFlowers(false);
        this._day?.Stop();
        this._day = this.Tween(this)
            .Call(open)
            .Delay(BloomTime)
            .Repeat(this.Flowers.length)
            .Call(() => C3.Tip(C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_FLOWER') ? 'FlowersHaveBloomed' : 'WatchAnotherDay'))
            .Start();
    }
}

export const C3FangRoom_W1 = DefineView(UIKeys.C3FangRoom_W1, C3FangRoom_W1Ctrl);
