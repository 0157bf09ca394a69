import type { LFog } from './LWorld';
import { VChaseEntity } from './VChaseEntity';

/** How far in front of whoever sprays the can is held. */
const ArmLength = 95;

export class VChaseFog extends VChaseEntity<'Fog'> {
    Show(fog: LFog | null) {
        this.Node.Active = fog !== null;
        if (!fog) return;
        // The cloud is drawn as it is blown to the left.
        this.Place(fog.X + ArmLength * fog.Direction, -fog.Direction);
        this.Move('Fog');
    }
}
