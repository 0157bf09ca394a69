/** For what a platform has not; no screen of its build asks for it. */
export function NotImplemented(): never {
    throw new Error('Method not implemented.');
}
