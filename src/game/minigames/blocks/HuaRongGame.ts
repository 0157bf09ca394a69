import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { EHuaRongItemType, HuaRongBoard, type HuaRongOption } from './HuaRongBoard';
import { HuaRongGameItem } from './HuaRongGameItem';

/**
 * The board of a sliding puzzle; its (0, 0) is the lower left corner of the first cell. Its node raises
 * `HUA_RONG_GAME_COMPLETED` when the exile is out; then nothing moves until the next `Reset`.
 */
export class HuaRongGame extends Component {
    static readonly HUA_RONG_GAME_COMPLETED = 'HUA_RONG_GAME_COMPLETED';

    /** What the blocks are copies of, by their size in cells: `[{ "w": 2, "h": 1, "block": "#Wide2" }, …]`. */
    protected _templates: readonly { readonly w: number; readonly h: number; readonly block: DisplayNode }[] = [];
    protected _exile: DisplayNode | null = null;
    private _items: readonly HuaRongGameItem[] = [];
    /** Every block ever laid out; the hidden ones are used again. */
    private readonly _made: { readonly template: DisplayNode; readonly item: HuaRongGameItem }[] = [];

    /** Lays these blocks out; the board moves them in the list itself. */
    Reset(options: readonly HuaRongOption[]) {
        this.Dispose();
        const board = new HuaRongBoard(options);
        this._items = options.map((option, place) => {
            const item = this.TakeBlock(option);
            item.Node.Name = `Block${place + 1}`;
            item.SetCell(option);
            item.Interactable = true;
            item.Node.On(
                HuaRongGameItem.ITEM_MOVE_EVENT,
                (wish, isLetGo) => this.OnWish(board, option, item, wish as Point, isLetGo === true),
                this,
            );
            return item;
        });
    }

    Dispose() {
        for (const { Node: node } of this._items) {
            node.OffOwner(this);
            node.Active = false;
        }
        this._items = [];
    }

    private TakeBlock({ w, h, type }: HuaRongOption) {
        const isExile = type === EHuaRongItemType.Exile;
        const template = isExile ? this._exile : this._templates.find((one) => one.w === w && one.h === h)?.block;
        if (!template) throw new Error(`nobody has drawn a block of ${w} x ${h}`);
        const spare = this._made.find((one) => one.template === template && !one.item.Node.Active);
        const item = spare?.item ?? CloneBranch(template).GetComponent(HuaRongGameItem);
        if (!item) throw new Error(`${template.Name} is no HuaRongGameItem`);
        if (!spare) this._made.push({ template, item });
        item.Node.Parent = this.Node;
        item.Node.Active = true;
        return item;
    }

    private OnWish(board: HuaRongBoard, option: HuaRongOption, item: HuaRongGameItem, wish: Point, isLetGo: boolean) {
        const place = board.Slide(option, wish);
        const [x, y] = [Math.round(place.x), Math.round(place.y)];
        if (x !== option.x || y !== option.y) {
            Object.assign(option, { x, y });
            GameAudioMgr.Instance.PlaySoundNoRepeated(Sounds.BlockMoves);
        }
        if (!isLetGo && !board.IsCompleted) {
            item.SetCell(place);
            return;
        }
        item.Settle(option);
        if (!board.IsCompleted) return;
        for (const other of this._items) other.Interactable = false;
        this.Node.Emit(HuaRongGame.HUA_RONG_GAME_COMPLETED);
    }
}
