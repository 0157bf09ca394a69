import { Items, Tips } from '#names';
import type { ItemDefine } from '#numbers';

const pills: readonly ItemDefine[] = [Items.VitaminPills, Items.StomachPills, Items.CoughSyrup, Items.ColdPills];

const food: readonly ItemDefine[] = [
    ...[Items.Yoghurt, Items.LemonJuice, Items.Milk, Items.Sugar, Items.MatchaPowder, Items.CocoaPowder],
    ...[Items.CakeFlour, Items.CornStarch, Items.Oats, Items.Eggs, Items.Cream, Items.CreamCheese, Items.CakeBatter],
    ...[Items.BasqueCake, Items.CocoaCake, Items.MatchaCake],
];

/** What the player thinks of posting just that, when the chat room needs something else. */
export function RemarkOnPosting(chosen: readonly ItemDefine[], needed: readonly ItemDefine[]) {
    const wrong = chosen.filter((item) => !needed.includes(item));
    if (!chosen.length) return Tips.PostNeedsProof;
    if (wrong.length < chosen.length) return Tips.PostIsHalfRight;
    if (wrong.some((item) => pills.includes(item))) return Tips.PostShowsPills;
    return wrong.some((item) => food.includes(item)) ? Tips.PostMakesHungry : Tips.PostLooksLikeAdvert;
}
