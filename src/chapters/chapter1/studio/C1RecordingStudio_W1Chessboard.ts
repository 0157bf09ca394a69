import type { C1RecordingStudio_W1ChessboardModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** The chessboard from near: a fruit on each square. */
export class C1RecordingStudio_W1ChessboardCtrl extends C1Ctrl<C1RecordingStudio_W1ChessboardModel> {
    OnShow() {
        this.OnClick('ContentBtn', () => C1.Tip('ChessboardShowsFruit'));
    }
}

export const C1RecordingStudio_W1Chessboard = DefineView(
    UIKeys.C1RecordingStudio_W1Chessboard,
    C1RecordingStudio_W1ChessboardCtrl,
);
