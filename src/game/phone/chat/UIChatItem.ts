import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import type { Label } from '../../../engine/text/Label';
import type { AssetModule } from '../../../res/AssetModule';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import { UISpriteRadioExt } from '../../../widgets/pictures/UISpriteRadioExt';
import { GuidanceContinue } from '../../systems/guidance/Guidance';
import { GuidanceStepDefine } from '../../systems/guidance/GuidanceDefine';
import type { ChatLine } from './ChatLine';

const AppearSeconds = 0.15;

/** One line of the chat room: who speaks, what they say, and the pictures that they post. Its origin is its top left. */
export class UIChatItem extends Component {
    /** Tells which folded text the player has opened. */
    readonly OnUnfolded = new KGUIEvent<[text: string]>();
    protected _bgSprite: UISprite | null = null;
    /** Given to the lines in turn. */
    protected _bgColors: string[] = [];
    /** All that is seen; hidden until the line is spoken. */
    protected _fgNode: DisplayNode | null = null;
    protected _nameLabel: Label | null = null;
    /** How the player's own group is written. */
    protected _meColor = '#ffffff';
    protected _otherColor = '#ffffff';
    protected _contentLabel: Label | null = null;
    /** Stands in for a folded text. */
    protected _foldBtn: UIButton | null = null;
    /** Copied for each further picture. */
    protected _picItemTemplate: UISpriteRadioExt | null = null;
    protected _spacingX = 10;
    protected _paddingLeft = 35;
    protected _paddingRight = 35;
    protected _paddingTop = 8;
    protected _paddingBottom = 8;
    private readonly _pictures: UISpriteRadioExt[] = [];
    /** The room for one picture, which may itself be smaller. */
    private _cell = { width: 0, height: 0 };

    get Height() {
        return this.Node.Height;
    }

    /** How many characters there are to read. */
    get Length() {
        return this._contentLabel?.Text.length ?? 0;
    }

    /** Gets everything into its place, unseen. */
    Preset(index: number, line: ChatLine, res: AssetModule) {
        if (!this._nameLabel || !this._contentLabel) return;
        // Before the pictures are asked for: one that is hidden later would not wait for its own.
        if (this._fgNode) this._fgNode.Active = false;
        const isOwn = line.items.length > 0;
        const pictures = this.TakePictures(line.items.length);
        this._nameLabel.Color = isOwn ? this._meColor : this._otherColor;
        this._nameLabel.Text = line.speaker;
        this._contentLabel.Color = line.color;
        this._contentLabel.Text = line.text;
        if (this._bgSprite) this._bgSprite.Color = this._bgColors[index % this._bgColors.length] ?? '#ffffff';
        for (const [slot, item] of line.items.entries()) {
            pictures[slot]?.SetSprite(res, `Items/Images/Item/item_${item}/spriteFrame`);
        }
        this.Arrange(this._nameLabel, this._contentLabel, pictures);
        if (this._foldBtn) this._foldBtn.Node.Active = line.isFolded;
        this._contentLabel.Node.Active = !line.isFolded;
    }

    /** At once, or as something that is said just now. */
    Show(isNew: boolean) {
        if (!this._fgNode) return;
        this._fgNode.Active = true;
        this._fgNode.Opacity = isNew ? 0 : 255;
        if (isNew) new Tween(this._fgNode).To(AppearSeconds, { Opacity: 255 }).Start();
    }

    /** Gives the pictures back to `res`, which loaded them. */
    Recycle(res: AssetModule) {
        for (const picture of this._pictures) {
            picture.Recycle(res);
            picture.Node.Active = false;
        }
    }

    override Ready() {
        const picture = this._picItemTemplate;
        if (!picture) return;
        this._cell = { width: picture.Node.Width, height: picture.Node.Height };
        this._pictures.push(picture);
    }

    override OnEnable() {
        this._foldBtn?.Node.On(UIButton.EventClick, this.Unfold, this);
    }

    override OnDisable() {
        this._foldBtn?.Node.Off(UIButton.EventClick, this.Unfold, this);
    }

    private TakePictures(count: number) {
        const [first] = this._pictures;
        while (first && this._pictures.length < count) {
            const node = CloneBranch(first.Node);
            node.Parent = first.Node.Parent;
            const picture = node.GetComponent(UISpriteRadioExt);
            if (picture) this._pictures.push(picture);
        }
        for (const [slot, picture] of this._pictures.entries()) picture.Node.Active = slot < count;
        return this._pictures.slice(0, count);
    }

    /** Speaker, words, pictures, from left to right; the line becomes as high as the highest of them. */
    private Arrange(name: Label, content: Label, pictures: readonly UISpriteRadioExt[]) {
        const { Width: width } = this.Node;
        const gap = this._spacingX;
        const pictureWidth = pictures.length * (this._cell.width + gap);
        const left = this._paddingLeft + name.Node.Width + gap;
        content.MaxWidth = width - this._paddingRight - pictureWidth - left;
        const text = content.Node.Height;
        const height = Math.max(text, pictures.length ? this._cell.height : 0) + this._paddingTop + this._paddingBottom;
        this.Node.Resize(width, height);
        this._bgSprite?.Node.Resize(width, height);
        const middle = -height / 2;
        name.Node.MoveTo(this._paddingLeft, middle + (text - name.Node.Height) / 2);
        content.Node.MoveTo(left, middle);
        this._foldBtn?.Node.MoveTo(left, middle);
        let x = left + content.MaxWidth + gap + this._cell.width / 2;
        for (const picture of pictures) {
            picture.Node.MoveTo(x, middle);
            x += this._cell.width + gap;
        }
    }

    private Unfold() {
        GuidanceContinue({ Step: GuidanceStepDefine.PHONE_CHAT_FOLD });
        if (this._foldBtn) this._foldBtn.Node.Active = false;
        if (!this._contentLabel) return;
        this._contentLabel.Node.Active = true;
        this.OnUnfolded.dispatch(this._contentLabel.Text);
    }
}
