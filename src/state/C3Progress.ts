import { Field, GameProgress, WithFields } from './GameProgress';
import { HasCrossing, LineOptions, PointsInCircle, Switch } from './LineGraph';

/** Names and texts are fixed: saves hold the texts. */
export enum EC3ProgressDefine {
    DRESSING_MAKEUP_BOX_UNLOCK = 'DRESSING_MAKEUP_BOX_UNLOCK',
    DRESSING_MANICURE_BOX_UNLOCK = 'DRESSING_MANICURE_BOX_UNLOCK',
    DRESSING_JEWELRY_CABINET_UNLOCK = 'DRESSING_JEWELRY_CABINET_UNLOCK',
    DRESSING_WHITE_BOX_UNLOCK = 'DRESSING_WHITE_BOX_UNLOCK',
    FANGROOM_WATER_PIPE_HAS_CONNECTED = 'FANGROOM_WATER_PIPE_HAS_CONNECTED',
    FANGROOM_HANDBOOK_HAS_UNLOCKED = 'FANGROOM_HANDBOOK_HAS_UNLOCKED',
    FANGROOM_W2_CABINET_HAS_UNLOCKED = 'FANGROOM_W2_CABINET_HAS_UNLOCKED',
    FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED = 'FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED',
    HAS_UNLOCK_LINE = 'HAS_UNLOCK_LINE',
    SEWING_STEP1 = 'SEWING_STEP1',
    SEWING_STEP2 = 'SEWING_STEP2',
    SEWING_STEP3 = 'SEWING_STEP3',
    SEWING_MACHINE_WORKING = 'SEWING_MACHINE_WORKING',
    FANGROOM_W3_DRAWER_UNLOCK = 'FANGROOM_W3_DRAWER_UNLOCK',
    PHONE_SUBMIT_RECORD = 'PHONE_SUBMIT_RECORD',
    FANGROOM_W3_PC_HAS_LOGIN = 'FANGROOM_W3_PC_HAS_LOGIN',
    FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT = 'FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT',
    FANGROOM_W3_PC_HAS_VALIDATE_FLOWER = 'FANGROOM_W3_PC_HAS_VALIDATE_FLOWER',
    FANGROOM_W3_PC_HAS_VALIDATE_GAME = 'FANGROOM_W3_PC_HAS_VALIDATE_GAME',
    FANGROOM_W3_CD_HAS_UNLOCK = 'FANGROOM_W3_CD_HAS_UNLOCK',
    DRESSING_W1_HAS_MEND_SKY = 'DRESSING_W1_HAS_MEND_SKY',
    DRESSING_W1_HAS_MEASURED = 'DRESSING_W1_HAS_MEASURED',
    HAS_READ_LINE_LOCK_RULE = 'HAS_READ_LINE_LOCK_RULE',
    HAS_WATCH_VIDEO = 'HAS_WATCH_VIDEO',
    HAS_WATCH_CHAPTER_TITLE = 'HAS_WATCH_CHAPTER_TITLE',
}

/** The last piece of cloth that was cut for the dress. */
export enum C3TailorType {
    None = -1,
    Pants = 0,
    TableCloth = 1,
    Lace = 2,
}

/** What the player has achieved in the dressing room and in 方纺's room. */
export class C3Progress extends WithFields(GameProgress<EC3ProgressDefine>, {
    /** The colour of each point of the pipes. */
    WaterPipes: Field('_waterPipes', [2, 4, 8, 1, 2, 4, 8, 1, 2, 4, 8, 1, 2, 4, 8, 1]),
    /** The number that each photo on the computer was given; 0 is none. */
    FlowerPwd: Field('_flowerPwd', [0, 0, 0, 0, 0, 0, 0, 0]),
    /** The cube that was looked at last; 0 is none. */
    LastOpenMagicCubeIndex: Field('_lastOpenMagicCubeIndex', 0),
    GameDrawerPwd: Field('_gameDrawerPwd', [0, 0, 0, 0, 0, 0, 0, 0, 0]),
    CurrentClothLength: Field('_currentClothLength', 0),
    /** The threads of the line lock. */
    Lines: Field('_lines', LineOptions),
    /** The pin of the line lock that was chosen to change places; empty for none. */
    Selected: Field('_selected', ''),
    CurrentCabinetPwd: Field('_currentCabinetPwd', [0, 0, 0, 0, 0, 0]),
    DressingMakeUpBoxPwd: Field('_dressingMakeUpBoxPwd', [0, 0, 0]),
    DressingManicureBoxPwd: Field('_dressingManicureBoxPwd', [0, 0, 0]),
    DressingJewelryPwd: Field('_dressingJewelryPwd', [0, 0, 0]),
    HandBookPwd: Field('_handbookPwd', [0, 0, 0, 0, 0, 0]),
    RepairBoxPwd: Field('_repairBoxPwd', [0, 0, 0, 0, 0, 0]),
    CurrentTailorIndex: Field('_currentTailorIndex', C3TailorType.None),
}) {
    private _points = PointsInCircle();

    /** The pins of the line lock, where the player has left them. They are not saved. */
    get Points() {
        return this._points;
    }

    /** Every pin goes back to its first place. */
    InitLine() {
        this._points = PointsInCircle();
    }

    OnSwitchPosition(one: string, other: string) {
        this._points = Switch(this._points, one, other);
    }

    /** Whether no thread lies over another. */
    IsCompleted() {
        return !HasCrossing(this.Lines, this._points);
    }

    override Reset() {
        super.Reset();
        this.InitLine();
    }
}
