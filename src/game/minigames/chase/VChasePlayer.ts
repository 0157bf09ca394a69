import { type LPlayer, LState } from './LActor';
import { VChaseEntity } from './VChaseEntity';

export class VChasePlayer extends VChaseEntity<'PlayerWalk' | 'PlayerAtk'> {
    Show({ X, Direction, State }: LPlayer) {
        this.Node.Active = true;
        this.Place(X, Direction);
        this.Move(State === LState.Attack ? 'PlayerAtk' : 'PlayerWalk');
    }
}
