import { InstanceOf } from '../../src/engine/assets/Build';
import type { DisplayNode } from '../../src/engine/DisplayNode';
import { Stage } from '../../src/engine/Stage';
import { Text } from '../../src/engine/text/Text';

/** What a field says until somebody writes into it is meant to be read. */
const Prompt = /^请输入/;
/** Frames from one look at the stage to the next: nobody reads faster. */
const Blink = 6;

/** By drawing and part: what could be read before the game had said what stands there. */
const read = new Map<string, string>();
/** The parts whose words the game sets by itself. */
const filled = new Set<string>();

/**
 * Looks out for words that an artist has drawn only as an example: the game fills them by itself, and a player who can
 * read them has come too early. What changes under a finger is no example. The result ends it.
 */
export function WatchExamples() {
    const told = new WeakSet<Text>();
    let isInFrame = false;
    const frame = Object.getOwnPropertyDescriptor(Stage.prototype, 'Frame') ?? {};
    const words = Object.getOwnPropertyDescriptor(Text.prototype, 'Text') ?? {};
    const look = (node: DisplayNode) => {
        if (!node.Active || !node.Opacity) return;
        const text = node.GetComponent(Text);
        if (text?.Text.trim() && !told.has(text) && !Prompt.test(text.Text)) read.set(nameOf(node), text.Text);
        for (const child of node.Children) look(child);
    };
    Stage.prototype.Frame = function (seconds) {
        isInFrame = true;
        frame.value.call(this, seconds);
        isInFrame = false;
        if (this.Frames % Blink === 0) look(this.Root);
    };
    Object.defineProperty(Text.prototype, 'Text', {
        ...words,
        set(this: Text, text: string) {
            told.add(this);
            if (isInFrame) filled.add(nameOf(this.Node));
            words.set?.call(this, text);
        },
    });
    return () => {
        Object.defineProperty(Stage.prototype, 'Frame', frame);
        Object.defineProperty(Text.prototype, 'Text', words);
    };
}

/** Those that somebody has read so far. */
export function ReadExamples() {
    return [...read].filter(([name]) => filled.has(name)).map(([name, text]) => `${name}: ${text}`);
}

function nameOf(node: DisplayNode) {
    const names: string[] = [];
    for (let up: DisplayNode | null = node; up && InstanceOf(up); up = up.Parent) names.unshift(up.Name);
    return names.join('/');
}
