import { screens } from '#screens';

/** The code of a bundle's screens comes with the first of them that is opened. */
export function LoadScreenCode(bundle: string) {
    return screens[bundle]?.();
}

/** For tests, whose frames do not wait for modules. */
export function LoadAllScreenCode() {
    return Promise.all(Object.values(screens).map((load) => load()));
}
