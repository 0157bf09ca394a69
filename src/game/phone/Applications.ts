import type { AppInfo } from '../../view/UIApplication';
import { CalculatorApplicationCtrl } from './CalculatorApplicationCtrl';
import { CallingApplicationCtrl } from './CallingApplicationCtrl';
import { CameraApplicationCtrl } from './CameraApplicationCtrl';
import { ChatRoomApplicationCtrl } from './ChatRoomApplicationCtrl';
import { ConstellationApplicationCtrl } from './ConstellationApplicationCtrl';
import { HackerPopupCtrl } from './HackerPopupCtrl';
import { IncomingCallApplicationCtrl } from './IncomingCallApplicationCtrl';
import { NetSettingApplicationCtrl } from './NetSettingApplicationCtrl';
import { ApplicationDefine } from './PhoneMainIntent';
import { RecorderApplicationCtrl } from './RecorderApplicationCtrl';
import { RobotApplicationCtrl } from './RobotApplicationCtrl';
import { StickerBook } from './StickerBook';

/**
 * The phone's apps. One is a drawing, which fills the phone's screen (docs/pictures.md), and a controller in a file of
 * its own with the hooks of `AppHooks`:
 *
 *     export class CalculatorApplicationCtrl extends ApplicationCtrl<CalculatorApplicationViewModel> {
 *         OnShow() {
 *             this.OnClick('EqualBtn', this.Calculate);
 *         }
 *     }
 *
 * It lives as long as the phone, loads when it is first opened, and leaves by `this.Close()`. Its icon, its gate and
 * whether the phone lends it a back button stand in `PhoneMainView`.
 */
export const applications: Readonly<Record<number, AppInfo>> = {
    [ApplicationDefine.ChatRoom]: App('ChatRoomApplicationView', ChatRoomApplicationCtrl),
    [ApplicationDefine.Camera]: App('CameraApplicationView', CameraApplicationCtrl),
    [ApplicationDefine.Calculator]: App('CalculatorApplicationView', CalculatorApplicationCtrl),
    [ApplicationDefine.Constellation]: App('ConstellationApplicationView', ConstellationApplicationCtrl),
    [ApplicationDefine.NetSetting]: App('NetSettingApplicationView', NetSettingApplicationCtrl),
    [ApplicationDefine.Robot]: App('RobotApplicationView', RobotApplicationCtrl),
    [ApplicationDefine.Hacker]: App('HackerPopupView', HackerPopupCtrl),
    [ApplicationDefine.Calling]: App('CallingApplicationView', CallingApplicationCtrl),
    [ApplicationDefine.Recorder]: App('RecorderApplicationView', RecorderApplicationCtrl),
    [ApplicationDefine.IncomingCall]: App('IncomingCallApplicationView', IncomingCallApplicationCtrl),
    [ApplicationDefine.Illustated]: StickerBook,
};

function App(drawing: string, ctrlType: AppInfo['ctrlType']): AppInfo {
    return { path: `Phone/Prefabs/Applications/${drawing}`, ctrlType };
}
