import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import type { UIKey } from '../../view/UIKey';
import { GameSceneSwitchMgr } from './GameSceneSwitchMgr';

// How content moves the player:
//
//     OpenNear(UIKeys.C1Bedchamber_W1DoorView);
//     ShadyTransition({ onReady: () => RunPage(PageKeys.RecordingRoom, UIKeys.C1RecordingStudio_W1) });
//
// `data` reaches the screen, page or scene that is opened. It is not saved.

/** Without a page the scene begins where it was saved, or with its first wall. Gives nothing when it runs already. */
export function RunScene(scene: SceneKeys, page?: PageKeys, far?: UIKey, data?: unknown) {
    return GameSceneSwitchMgr.Instance.RunScene(scene, page, far, data);
}

/** To another page of the running scene. Gives nothing when it runs already. */
export function RunPage(page: PageKeys, far: UIKey, near?: UIKey, data?: unknown) {
    return GameSceneSwitchMgr.Instance.RunPage(page, far, near, data);
}

/** Jumps to another wall of the page. Finishes when it is shown. */
export function OpenFar(far: UIKey, data?: unknown) {
    return GameSceneSwitchMgr.Instance.OpenFar(far, data);
}

export function LeftFar(data?: unknown) {
    GameSceneSwitchMgr.Instance.LeftFar(data);
}

export function RightFar(data?: unknown) {
    GameSceneSwitchMgr.Instance.RightFar(data);
}

/** Slides to another wall past those between. */
export function TransitionFar(far: UIKey) {
    GameSceneSwitchMgr.Instance.TransitionFar(far);
}

/** Opens a close-up over the wall, unless it is open or nothing is left in it. */
export function OpenNear(near: UIKey, data?: unknown) {
    GameSceneSwitchMgr.Instance.OpenNear(near, data);
}

export function CloseNear(near: UIKey) {
    GameSceneSwitchMgr.Instance.CloseNear(near);
}

export function CloseLastNear() {
    GameSceneSwitchMgr.Instance.CloseLastNear();
}

/** Puts away what lies open inside the last close-up, such as a leaflet over its drawer, or else the close-up. */
export function StepBack() {
    GameSceneSwitchMgr.Instance.StepBack();
}

/** Opens a screen over the room that is no close-up, and ends with the room. */
export function OpenOver(screen: UIKey) {
    GameSceneSwitchMgr.Instance.OpenOver(screen);
}

export function CloseAllNear() {
    GameSceneSwitchMgr.Instance.CloseAllNear();
}
