import { Log } from '../core/Log';
import { Platform } from '../core/Platform';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { ArchivedRecord } from './ArchivedRecord';

/** The tutorial in the bedroom. */
export enum NewGameGuideStep {
    BEGIN = 0,
    DOOR = 1,
    BACK = 2,
    LEFT_FAR = 3,
    COAT_HANDLER = 4,
    TASK = 5,
    TIP = 6,
    IDOL = 7,
    END = 999,
}

/** The tutorial that introduces the phone and the map. */
export enum CorridorGuideStep {
    BEGIN = 0,
    PHONE_PRE = 1,
    PHONE = 2,
    USB_ITEM = 3,
    MAP_PRE = 4,
    MAP = 5,
    END = 999,
}

/** Names and order are those of the saved text. */
function NewPlayer() {
    return { _newGameStep: NewGameGuideStep.BEGIN, _corridorStep: CorridorGuideStep.BEGIN };
}

/** How far the player has come in the two long tutorials. */
export class GuidanceDataMgr extends ArchivedRecord<ReturnType<typeof NewPlayer>> {
    static get Instance() {
        return Singleton.Of(GuidanceDataMgr);
    }

    constructor() {
        super(PersistenceKeys.GUIDANCE, NewPlayer, NewPlayer());
    }

    get NewGameStep(): NewGameGuideStep {
        return this._record._newGameStep;
    }

    get CorridorStep(): CorridorGuideStep {
        return this._record._corridorStep;
    }

    /** Goes on to a step, but only from the one before it. */
    NewGameStepSetup(step: NewGameGuideStep) {
        if (this.NewGameStep === step - 1) this.NewGameStepForceSetup(step);
    }

    NewGameStepForceSetup(step: NewGameGuideStep) {
        this.Change({ _newGameStep: step });
        Log.Info(`当前新手引导步骤:${step}`);
    }

    /** For the developer panel. */
    CheatStepCompleted() {
        if (Platform.IsEditorPage) this.Complete();
    }

    /** Both tutorials are behind the player. */
    Complete() {
        if (this.NewGameStep === NewGameGuideStep.END && this.CorridorStep === CorridorGuideStep.END) return;
        this.Change({ _newGameStep: NewGameGuideStep.END, _corridorStep: CorridorGuideStep.END });
    }

    /** Goes on to a step, but only from the one before it. */
    CorridorStepSetup(step: CorridorGuideStep) {
        if (this.CorridorStep === step - 1) this.CorridorStepForceSetup(step);
    }

    CorridorStepForceSetup(step: CorridorGuideStep) {
        this.Change({ _corridorStep: step });
        Log.Info(`当前走廊引导步骤:${step}`);
    }
}
