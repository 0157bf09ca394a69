/**
 * What a node works with. A scene or page has some of it to itself and shares the rest with its parent;
 * `Dispose` gives back only what is its own. `NodeContext` says what that is.
 */
export interface Context {
    Dispose(): void;
}
