import type { EaseName } from '../../engine/Easing';
import { ELoopType, type TweenInfo } from './TweenTask';

/**
 * Describes a task in one sentence.
 *
 *     new TweenTask(new TweenBuilder(500).SetDelay(100).OnUpdate((progress) => …).Build())
 */
export class TweenBuilder<Data = undefined> {
    private readonly _info: TweenInfo<Data>;

    constructor(duration: number) {
        this._info = { duration, delay: 0, loopType: ELoopType.NONE, loopTimes: 1, loopInterval: 0, ease: 'linear' };
    }

    SetDelay(delay: number) {
        return this.Set({ delay });
    }

    SetLoop(loopTimes: number, loopInterval = 0, loopType = ELoopType.RESTART, onLoop?: TweenInfo<Data>['onLoop']) {
        return this.Set({ loopTimes, loopInterval, loopType, onLoop });
    }

    SetEase(ease: EaseName) {
        return this.Set({ ease });
    }

    SetUserData(userData: Data) {
        return this.Set({ userData });
    }

    OnEvaluate(onEvaluate: TweenInfo<Data>['onEvaluate']) {
        return this.Set({ onEvaluate });
    }

    OnValidCheck(isValid: TweenInfo<Data>['isValid']) {
        return this.Set({ isValid });
    }

    OnStart(onStart: TweenInfo<Data>['onStart']) {
        return this.Set({ onStart });
    }

    OnUpdate(onUpdate: TweenInfo<Data>['onUpdate']) {
        return this.Set({ onUpdate });
    }

    OnCompleted(onCompleted: TweenInfo<Data>['onCompleted']) {
        return this.Set({ onCompleted });
    }

    OnCanceled(onCanceled: TweenInfo<Data>['onCanceled']) {
        return this.Set({ onCanceled });
    }

    /** Every callback is called on `owner`. */
    Bind(owner: object) {
        return this.Set({ thisArg: owner });
    }

    Build() {
        return this._info;
    }

    private Set(fields: Partial<TweenInfo<Data>>) {
        Object.assign(this._info, fields);
        return this;
    }
}
