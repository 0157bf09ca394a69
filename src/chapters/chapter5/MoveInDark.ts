import { TransitionDataMgr } from '../../view/TransitionDataMgr';
import { C5 } from './C5';

/** Moves the player behind a fade. One that runs already would not hear of another, and is dark enough. */
export function MoveInDark(move: () => unknown) {
    if (TransitionDataMgr.Instance.InShady) move();
    else C5.Fade(move);
}
