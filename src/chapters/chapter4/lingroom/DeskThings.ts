import { C4 } from '../C4';

/** The quiz show's script lies on 绫花's desk, seen from the wall and from near. */
export function OpenScript() {
    if (C4.Told('SplicedRecording')) C4.OpenNear('C4LingRoom_W1Script');
    else C4.Tip('ScriptIsStillHere');
}

/** Its page turns until somebody has read it. */
export function IsScriptWaiting() {
    return C4.Told('SplicedRecording') && !C4.Told('LearnedByHeart');
}

/** Her pencil case lies beside it. */
export function OpenPencilCase() {
    if (C4.Told('HiddenPowerBox')) C4.OpenNear('C4LingRoom_W1PencilCase');
    else C4.Tip('PencilCaseIsLocked');
}
