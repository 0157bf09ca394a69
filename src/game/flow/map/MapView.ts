import type { MapViewModel } from '#models';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../../../state/GuidanceDataMgr';
import { DefineView } from '../../../view/DefineView';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { TIP } from '../../../view/Tip';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { GuidanceContinue } from '../../systems/guidance/Guidance';
import { GuidanceStepDefine } from '../../systems/guidance/GuidanceDefine';
import { Chapters } from '../Chapters';
import { ERoomKey, RoomKey2Page, type RoomTarget } from '../ERoomKey';
import { RunPage, RunScene } from '../Navigation';
import { WhyShut } from './MapAccess';
import type { MapRoomItem } from './MapRoomItem';

/** The street with all rooms that the story has opened. */
export class MapViewCtrl extends UIBaseCtrl<MapViewModel> {
    OnShow() {
        const { MapRoomGroup, ScrollView } = this.ViewModel;
        this.OnClick('BackBtn', this.GoBack);
        for (const room of MapRoomGroup.RoomItems) {
            this.OnSignal(room.OnClick, this.OnRoom);
            this.Fill(room);
        }
        if (GuidanceDataMgr.Instance.CorridorStep === CorridorGuideStep.MAP) {
            GuidanceContinue({ Step: GuidanceStepDefine.MAP_ENTRY });
            ScrollView.Pause();
        } else {
            ScrollView.Resume();
        }
        EventSingle.Instance.Dispatch(EventDefine.MAP_OPEN);
    }

    private Fill(room: MapRoomItem) {
        const { Page, UnLockPage, News } = AppDataMgr.Instance;
        const target = RoomKey2Page(room.RoomKey).Page;
        room.Node.Active = UnLockPage.includes(target);
        room.SetNewState(room.Node.Active && News.includes(target));
        room.IsSelect = Page === target;
        room.IsLeaking = Chapters.Instance.All.some(({ isLeaking }) => isLeaking?.(room.RoomKey));
        if (room.IsSelect) this.ScrollTo(room.Node.X);
    }

    /** In the middle of the window, as far as the street reaches. */
    private ScrollTo(x: number) {
        const { ScrollView, Content } = this.ViewModel;
        const width = ScrollView.View.Width;
        if (Content.Width > width) ScrollView.ScrollToOffset(x - width / 2, 0);
    }

    private OnRoom(room: MapRoomItem) {
        if (room.IsNew) EventSingle.Instance.Dispatch(EventDefine.CLEAR_MAP_RED_DOT);
        const target = RoomKey2Page(room.RoomKey);
        if (target.Page === AppDataMgr.Instance.Page) {
            this.GoBack();
            return;
        }
        const why = WhyShut(room.RoomKey);
        if (why) {
            TIP(why);
            return;
        }
        if (room.RoomKey === ERoomKey.RecordingRoom) {
            GuidanceContinue({ Step: GuidanceStepDefine.MAP_RECORD_ROOM_ENTRY });
        }
        this.Enter(target, room.RoomKey);
    }

    private Enter({ Scene, Page, Far }: RoomTarget, room: ERoomKey) {
        ShadyTransition({
            onReady: () => {
                const app = AppDataMgr.Instance;
                this.GoBack();
                if (Scene !== app.Scene) return RunScene(Scene, Page, Far);
                return Page === app.Page ? undefined : RunPage(Page, Far);
            },
            onCompleted: () => {
                const remark = Chapters.Instance.Current?.whatIsMissing?.(room);
                if (remark) TIP(remark);
            },
        });
    }

    private GoBack() {
        this.Close();
        EventSingle.Instance.Dispatch(EventDefine.MAP_CLOSE);
    }
}

export const MapView = DefineView(UIKeys.MapView, MapViewCtrl);
