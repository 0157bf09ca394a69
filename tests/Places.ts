import { Node } from '../src/core/Node';
import type { NodeType } from '../src/view/NodeRunner';
import { PageKeys } from '../src/view/PageKeys';
import { SceneKeys } from '../src/view/SceneKeys';
import type { Places } from '../src/view/SceneMgr';

/** These scenes and rooms; in all others nothing happens. */
export function PlacesWith(scenes: Partial<Places['scenes']>, pages: Partial<Places['pages']> = {}): Places {
    return {
        scenes: { ...empty(Object.values(SceneKeys)), ...scenes },
        pages: { ...empty(Object.values(PageKeys)), ...pages },
    };
}

function empty<Key extends string>(keys: readonly Key[]) {
    return Object.fromEntries(keys.map((key) => [key, class extends Node {}])) as Record<Key, NodeType>;
}
