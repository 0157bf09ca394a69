import { Log } from '../../core/Log';
import { ToError } from '../../core/ToError';
import type { DisplayNode } from '../../engine/DisplayNode';
import { Label } from '../../engine/text/Label';
import { RichText } from '../../engine/text/RichText';
import { I18NComponent } from './I18NComponent';
import { I18nMgr } from './I18nMgr';
import { I18nString } from './I18nString';

/** Gives the label of its node a text of the current language. */
export class I18NTextEmbelish extends I18NComponent {
    /** The text's key in the language table; 0 leaves the label alone. */
    protected readonly _key: number = 0;

    protected override OnLanguageChanged() {
        const label = this.Node.GetComponent(Label) ?? this.Node.GetComponent(RichText);
        if (!this._key || !label || !I18nMgr.Instance.LangFlag) return;
        try {
            label.Text = I18nString.Create(this._key).ToLocalString();
        } catch (thrown) {
            const { message, stack } = ToError(thrown);
            Log.Exception(`${PathOf(this.Node)} i18n key: ${this._key}, error: ${message}\nstack: ${stack}`);
        }
    }
}

/** The names from the root down to the node, joined by dots. */
function PathOf(node: DisplayNode): string {
    return node.Parent ? `${PathOf(node.Parent)}.${node.Name}` : node.Name;
}
