import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UIKey } from '../../../view/UIKey';
import { UIKeys } from '../../../view/UIKeys';
import { UIMgr } from '../../../view/UIMgr';
import { GuidanceStepDefine as Step } from './GuidanceDefine';

/** The control that each step speaks of: its screen, and the part's name there. */
const controls: Readonly<Record<Step, readonly [screen: UIKey, part: string]>> = {
    [Step.DOOR]: [UIKeys.C1Bedchamber_W1, 'DoorBtn'],
    [Step.BACK]: [UIKeys.CommonLeftView, 'BackBtn'],
    [Step.LEFT]: [UIKeys.CommonLeftRightView, 'LeftBtn'],
    [Step.COAT_HANGER]: [UIKeys.C1Bedchamber_W2, 'ClothesHangerBtn'],
    [Step.PHONE_ENTRY]: [UIKeys.CommonRightView, 'PhoneBtn'],
    [Step.PHONE_CHATROOM]: [UIKeys.PhoneMainView, 'ChatRoom'],
    [Step.MAP_ENTRY]: [UIKeys.CommonRightView, 'MapBtn'],
    [Step.MAP_RECORD_ROOM_ENTRY]: [UIKeys.MapView, 'RecordingRoom'],
    [Step.PHONE_CHAT_REPLY]: [UIKeys.PhoneMainView, 'ReplyBtn'],
    [Step.PHONE_CHAT_FOLD]: [UIKeys.PhoneMainView, 'FoldBtn'],
    [Step.PHONE_CHAT_BREAKING]: [UIKeys.PhoneMainView, 'ShowDetailBtn'],
    [Step.TASK]: [UIKeys.CommonTopView, 'TaskCircleButton'],
    [Step.TIP]: [UIKeys.CommonSystemView, 'TipBtn'],
    [Step.IDOL]: [UIKeys.CommonTopView, 'HeartGroup'],
    [Step.IDOL_ADD]: [UIKeys.CommonTopView, 'AddBtn'],
    [Step.TASK_DETAILS]: [UIKeys.CommonTopView, 'TaskGroupTrans'],
};

/** The control that a step speaks of, while the player sees it. */
export function FindControl(step: Step): DisplayNode | undefined {
    const [screen, part] = controls[step];
    for (const layer of UIMgr.Instance.Root.Children) {
        for (const view of layer.Children) {
            if (view.Name !== screen.name || !view.Active) continue;
            for (const node of view.Branch()) if (node.Name === part && node.IsShown) return node;
        }
    }
    return undefined;
}
