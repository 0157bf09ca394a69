import { Component } from '../../engine/Component';
import { DisplayNode } from '../../engine/DisplayNode';
import type { Label } from '../../engine/text/Label';
import { UIGroupSerialize } from '../../widgets/buttons/UIGroupSerialize';
import { UIIndexButtonGroup } from '../../widgets/buttons/UIIndexButtonGroup';
import { GestureStatus } from '../../widgets/drags/GestureStatus';
import { UIDrag } from '../../widgets/drags/UIDrag';
import { UIDragItem } from '../../widgets/drags/UIDragItem';
import { UIGesture } from '../../widgets/drags/UIGesture';
import { UIIndexDragGroup } from '../../widgets/drags/UIIndexDragGroup';
import { PinchStatus, UIPinch } from '../../widgets/drags/UIPinch';
import { KGUIEvent } from '../../widgets/KGUIEvent';
import { UIDiggingHole } from '../../widgets/pictures/UIDiggingHole';
import { UIMarqueeText } from '../../widgets/texts/UIMarqueeText';

/** What the stage itself raises. */
const own = /^(touch-.*|moved|size-changed|child-.*|children-.*|active-changed|hover|scrolling)$/;

/** Shows a control of the kit, and writes down what it tells. */
export class GalleryCard extends Component {
    protected _says: Label | null = null;

    override OnLoad() {
        for (const node of this.Node.Branch()) {
            this.Overhear(node);
            for (const component of node.Components) this.Attend(component);
        }
    }

    private Say(...words: readonly unknown[]) {
        if (this._says) this._says.Text = words.map(wordOf).filter(Boolean).join(' ');
    }

    /** Listening itself would change some controls, which act alone only while nobody decides for them. */
    private Overhear(node: DisplayNode) {
        const emit = node.Emit.bind(node);
        node.Emit = (name, ...values) => {
            if (!own.test(`${name}`)) this.Say(name, ...values);
            emit(name, ...values);
        };
        for (const [name, event] of node.Components.flatMap((component) => Object.entries(component))) {
            if (!(event instanceof KGUIEvent)) continue;
            const dispatch = event.dispatch.bind(event);
            event.dispatch = (...values) => {
                this.Say(name, ...(values as unknown[]));
                dispatch(...values);
            };
        }
    }

    /** What has one listener only. */
    private Attend(component: Component) {
        if (component instanceof UIGesture) component.on((status) => this.Say(GestureStatus[status]));
        if (component instanceof UIPinch) component.on((status) => this.Say(PinchStatus[status]));
        if (component instanceof UIDrag) component.SetDragCallback((status) => this.Say(GestureStatus[status]), null);
        if (component instanceof UIDiggingHole)
            component.onClick = (isOutside) => this.Say(isOutside ? 'outside' : 'inside');
        if (component instanceof UIMarqueeText) {
            component.SetListener({ OnEmpty: () => {}, OnShown: (content) => this.Say('shown', content) });
        }
        if (component instanceof UIGroupSerialize) {
            const isDragged = component.Group[0] instanceof UIDragItem;
            if (isDragged)
                new UIIndexDragGroup(component.Group).AddDragEndListener((index) => this.Say('dragged', index));
            else new UIIndexButtonGroup(component.Group).AddListener((index) => this.Say('pressed', index));
        }
    }
}

function wordOf(value: unknown): string {
    if (typeof value === 'number') return `${Math.round(value * 100) / 100}`;
    if (value instanceof Component || value instanceof DisplayNode) return '';
    if (Array.isArray(value)) return value.map(wordOf).join(',');
    if (value && typeof value === 'object') return Object.values(value).slice(0, 2).map(wordOf).join(',');
    return `${value ?? ''}`;
}
