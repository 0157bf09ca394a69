/**
 * The code of the screens, by the bundle that holds their drawings. It loads together with the first screen that is
 * opened from there; each module only needs to import the files of its screens.
 */
const modules: Readonly<Record<string, () => Promise<unknown>>> = {};

/** Loads a bundle's screens, if they are not part of the program's start. */
export function LoadScreenCode(bundle: string) {
    return modules[bundle]?.();
}
