/** What a group can drive: tasks, or anything that behaves like one. */
export interface ITween {
    readonly IsValid: boolean;
    readonly IsStarted: boolean;
    readonly IsPaused: boolean;
    Start(): void;
    Pause(): void;
    Resume(): void;
    Stop(): void;
    Update(time: number): void;
}

/** Tasks that share one clock. Those that have ended drop out. */
export class TweenGroup<T extends ITween = ITween> implements ITween {
    private _members: readonly T[] = [];
    private _started = false;
    private _paused = false;

    get IsValid() {
        return true;
    }

    get IsStarted() {
        return this._started;
    }

    get IsPaused() {
        return this._paused;
    }

    get Length() {
        return this._members.length;
    }

    Get(index: number): T | undefined {
        return this._members[index];
    }

    Start() {
        if (this._started) return;
        this._started = true;
        this._paused = false;
        this.Each((member) => member.Start());
    }

    Pause() {
        if (!this._started || this._paused) return;
        this._paused = true;
        this.Each((member) => member.Pause());
    }

    Resume() {
        if (!this._started || !this._paused) return;
        this._paused = false;
        this.Each((member) => member.Resume());
    }

    /** Cancels every task and empties the group, which can then be used again. */
    Stop() {
        if (!this._started) return;
        this._started = false;
        this.Each((member) => member.Stop());
        this.Clean();
    }

    Update(time: number) {
        if (this._started && !this._paused) this.Each((member) => member.Update(time));
    }

    /** A task that comes late starts at once, if the group has. */
    Add(member: T) {
        if (this._members.includes(member)) return;
        if (this._started) {
            member.Start();
            if (this._paused) member.Pause();
            else member.Resume();
        }
        this._members = [...this._members, member];
    }

    /** Lets a task go without stopping it. */
    Remove(member: T) {
        this._members = this._members.filter((other) => other !== member);
    }

    Clean() {
        this._members = [];
    }

    private Each(act: (member: T) => void) {
        for (const member of this._members) if (member.IsValid) act(member);
        this._members = this._members.filter((member) => member.IsValid);
    }
}
