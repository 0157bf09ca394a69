import { RichText } from '../../engine/text/RichText';

/** A text with marks such as `<color=#ff3f5c>`; what is not marked has the drawing's colour. */
export class UIRichText extends RichText {
    SetContent(text: string) {
        this.Text = text;
    }
}
