import type { C2AnRoom_W2Model } from '#models';
import { Tips } from '#names';
import { AlignType } from '../../../widgets/pictures/AlignType';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { C2AnRoom_W2TVCtrl } from './C2AnRoom_W2TV';
import { TellLeaflet } from './Leaflet';
import { SeeksWeight } from './Weight';

/** 安婕's second wall, by which one enters: a television, a locked drawer, and a lamp of coloured glass. */
export class C2AnRoom_W2Ctrl extends C2Ctrl<C2AnRoom_W2Model> {
    OnShow() {
        this.OnClick('DrawerBtn', () => C2.OpenNear('C2AnRoom_W2Drawer'));
        this.OnClick('LineBtn', this.OnLine);
        this.OnClick('BlanketBtn', () => C2.OpenNear('C2AnRoom_W2Dance'));
        this.OnClick('LeftLightBtn', this.OnLamp);
        this.OnClick('RightLightBtn', this.OnLamp);
        this.OnClick('DefaultFragBtn', this.OnHole);
        this.OnClick('KettleBtn', () => C2.Pick('EmptyKettle'));
        this.OnClick('MedicineBtn', this.OnMedicine);
        this.OnClick('NoticeBtn', this.OnNotice);
        this.OnEvent('NEAR_VIEW_CLOSED', (near) => {
            if (near === UIKeys.C2AnRoom_W2ConnectLine && C2.Has('HAS_LINK_DANCE_RUG')) C2.Tip('MatIsLinked');
            TellLeaflet();
        });
        this.Draw(this.Refresh);
        TellLeaflet();
        if (C2.Has('HAS_WATCH_CHAPTER_TITLE')) return;
        C2.Add('HAS_WATCH_CHAPTER_TITLE');
        this.Context.UI.OpenAsync(UIKeys.CommonChapterTitleView);
    }

    private Refresh() {
        const { FragmentSwitch, LightSwitch, KettleBtn, MedicineBtn, BlanketBtn, DrawerSwitch } = this.ViewModel;
        const { Dumbbells } = this.ViewModel;
        DrawerSwitch.State = C2.Has('ANW2_DRAWER_UNLOCK');
        FragmentSwitch.State = C2.Used('LampshadeShard');
        LightSwitch.State = C2.Has('HAS_OPEN_ANW2_LIGHT');
        KettleBtn.Node.Active = !C2.Picked('EmptyKettle');
        MedicineBtn.Node.Active = !C2.Picked('CoughSyrup') && !C2.Told('AnFeelsBetter');
        BlanketBtn.Node.Active = C2.Has('HAS_LINK_DANCE_RUG');
        Dumbbells.Remark = SeeksWeight() ? Tips.DumbbellsAreLight : Tips.DumbbellsAreTriangles;
    }

    /** The mat is laid where its plug lies. */
    private OnLine() {
        if (C2.IsSelected('DanceMat')) C2.OpenNear('C2AnRoom_W2ConnectLine');
        else C2.Tip(C2.Has('HAS_LINK_DANCE_RUG') ? 'MatIsLinked' : 'MatLeftItsMark');
    }

    /** A whole lamp stays lit: nobody shall lose the third colour. */
    private OnLamp() {
        const isLit = C2.Has('HAS_OPEN_ANW2_LIGHT');
        if (isLit && C2.Used('LampshadeShard')) {
            this.TellUse();
            return;
        }
        if (isLit && C2.UseSelected('LampshadeShard')) return;
        C2.Sound('LampshadeClicks');
        if (isLit) C2.Forget('HAS_OPEN_ANW2_LIGHT');
        else C2.Add('HAS_OPEN_ANW2_LIGHT');
    }

    private OnHole() {
        if (!C2.UseSelected('LampshadeShard')) this.TellUse();
    }

    /** What the coloured triangles are good for, or were. */
    private TellUse() {
        if (C2.Has('ANW3_CABINET_UNLOCK')) C2.Tip('LampsHaveServed');
        else C2.Tip(C2.Used('LampshadeShard') ? 'LampsHaveOrder' : 'PatternLooksFamiliar');
    }

    private OnMedicine() {
        C2.Pick('CoughSyrup');
        C2.Add('HAD_UNLOCK_ANJIE_RUMOR');
    }

    private OnNotice() {
        C2.ShowPicture('Notice', { alignType: AlignType.Bottom });
    }
}

export const C2AnRoom_W2 = DefineView(UIKeys.C2AnRoom_W2, C2AnRoom_W2Ctrl, C2AnRoom_W2TVCtrl);
