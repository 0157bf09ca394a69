/**
 * The code of the screens, by the bundle that holds their drawings. A module only needs to import its screens' files:
 *
 *     Chapter1: () => import('../chapters/chapter1/Screens'),
 *
 * It loads together with the first screen that is opened from the bundle.
 */
const modules: Readonly<Record<string, () => Promise<unknown>>> = {
    Common: () =>
        Promise.all([
            import('../overlays/Screens'),
            import('../game/flow/Display'),
            import('../game/systems/hints/Screens'),
            import('../game/systems/CommonStickerView'),
        ]),
    Guidance: () => import('../game/systems/guidance/Screens'),
    Items: () => import('../game/systems/Screens'),
    Policy: () => import('../overlays/Screens'),
    Login: () => import('../game/flow/Screens'),
    Story: () => import('../game/systems/story/Screens'),
    Phone: () => import('../game/phone/Screens'),
    Opening: () => import('../chapters/prologue/Screens'),
    Chapter1: () => import('../chapters/chapter1/Screens'),
};

export function LoadScreenCode(bundle: string) {
    return modules[bundle]?.();
}

/** For tests, whose frames do not wait for modules. */
export function LoadAllScreenCode() {
    return Promise.all(Object.values(modules).map((load) => load()));
}
