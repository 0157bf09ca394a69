/** What the ground under the game reports: requests, scenes and screens. */
export enum FrameworkEventDefine {
    HTTP_REQUEST = 0,
    HTTP_RESPONSE = 1,
    SCENE_ADD_BEGIN = 2,
    SCENE_ADD_END = 3,
    SCENE_REMOVE_BEGIN = 4,
    SCENE_REMOVE_END = 5,
    SCENE_PRELOAD_BEGIN = 6,
    SCENE_PRELOAD_END = 7,
    SCENE_SWITCH = 8,
    UI_OPENED = 9,
    UI_CLOSED = 10,
}
