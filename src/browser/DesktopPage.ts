import type { DesktopBridge } from '../platform/desktop/DesktopBridge';
import { Page } from './Page';

/** The window of the desktop shell. */
export class DesktopPage extends Page {
    override readonly name = 'steam';

    constructor(private readonly _bridge: DesktopBridge) {
        super();
        _bridge.onClosing(() => this.events.Emit('closing', () => this.Exit()));
    }

    override get fullScreen() {
        return this._bridge.isFullScreen();
    }

    override set fullScreen(isOn: boolean) {
        if (isOn !== this.fullScreen) this._bridge.setFullScreen(isOn);
    }

    override Exit() {
        this._bridge.closeWindow();
    }
}
