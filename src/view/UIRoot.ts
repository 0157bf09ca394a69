import { DisplayNode } from '../engine/DisplayNode';
import { DesignHeight, DesignWidth } from '../engine/Stage';

/** The layers on which screens stand, from the back to the front. */
const layers = [
    'Background',
    // The walls of the rooms
    'Far',
    // Close-ups
    'Near',
    'Normal',
    // The phone and the map
    'Middle',
    // Item details
    'High',
    // Dialogue and tutorial
    'Top',
    'Highest',
    // Chapter titles
    'OuterSpace',
    // The fade
    'Shady',
    // The sound of a click
    'Aerosphere',
];

/** The node below which every screen stands. */
export class UIRoot extends DisplayNode {
    constructor() {
        super('UIRoot');
        this.Resize(DesignWidth, DesignHeight);
        for (const name of layers) {
            const layer = new DisplayNode(name);
            layer.Resize(DesignWidth, DesignHeight);
            this.Add(layer);
        }
    }

    /** Capitals do not matter. */
    GetLayerByName(name: string) {
        return this.Children.find((layer) => layer.Name.toLowerCase() === name.toLowerCase());
    }

    get DefaultLayer() {
        return this.Children[0];
    }
}
