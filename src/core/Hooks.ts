import { Log } from './Log';
import { ToError } from './ToError';

/** Calls a hook of each member, in order. What one throws is logged, and the others are still called. */
export function CallHooks<Hook extends string, Args extends unknown[]>(
    members: readonly { [name in Hook]?: (...args: Args) => void }[],
    hook: Hook,
    ...args: Args
) {
    for (const member of members) {
        try {
            member[hook]?.(...args);
        } catch (thrown) {
            LogHook(member, hook, thrown);
        }
    }
}

interface FrameMember {
    OnUpdate?(dt: number): void;
    OnLateUpdate?(dt: number): void;
}

/** Calls those who want to hear of each frame. One that throws in every frame is logged in the first. */
export class FrameHook {
    private readonly _members: FrameMember[] = [];
    private readonly _failed = new Set<FrameMember>();

    constructor(private readonly _hook: keyof FrameMember) {}

    /** Takes in a member that has the hook. */
    Add(member: FrameMember) {
        if (member[this._hook]) this._members.push(member);
    }

    Call(dt: number) {
        for (const member of this._members) {
            try {
                member[this._hook]?.(dt);
            } catch (thrown) {
                if (this._failed.has(member)) continue;
                this._failed.add(member);
                LogHook(member, this._hook, thrown);
            }
        }
    }
}

function LogHook(member: object, hook: string, thrown: unknown) {
    const { message, stack } = ToError(thrown);
    Log.Error(`${member.constructor.name}.${hook} error: ${message}\nstack: ${stack}`);
}
