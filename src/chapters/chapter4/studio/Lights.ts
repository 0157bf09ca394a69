import { Items } from '#names';
import { ItemService } from '../../../game/systems/items/ItemService';
import type { UISpine } from '../../../widgets/movements/UISpine';
import type { UIMultiSprite } from '../../../widgets/pictures/UIMultiSprite';
import { C4 } from '../C4';

/** In the order of the light that they give. Their curtains hang in another one. */
const filters = [
    { name: 'PinkFilter', curtain: 0 },
    { name: 'PurpleFilter', curtain: 2 },
    { name: 'GreenFilter', curtain: 1 },
] as const;

/** The filter in the projector, as its place in that order; -1 for none. */
export function LoadedFilter() {
    return filters.findIndex(({ name }) => Items[name] === C4.Progress.ProjectorCardItem);
}

/** A filter that is in comes out; into the empty card box goes the one that the player has chosen. */
export function ChangeFilter() {
    const loaded = filters[LoadedFilter()];
    const next = loaded ? undefined : filters.find(({ name }) => C4.UseSelected(name));
    C4.Progress.ProjectorCardItem = next ? Items[next.name] : 0;
    if (loaded) C4.TakeBack(loaded.name);
    else if (!next) AskForFilter();
}

/** Nobody looks for one when the film has told all. */
export function AskForFilter() {
    C4.Tip(C4.Has('STUDIO_W2_BLACK_BOX_UNLOCKED') ? 'ProjectorHasServed' : 'ProjectorNeedsFilter');
}

/** Takes those that the player still holds. */
export function PutFiltersAway() {
    ItemService.Instance.UseRangeItem(filters.map(({ name }) => Items[name]));
}

/** A filter is in, and its card box is shut. */
export function IsProjecting() {
    return LoadedFilter() >= 0 && !C4.Has('PROJECTOR_SWITCH_OPEN_CARD_BOX');
}

/** The film that can be read on the curtain, in the order of the light; -1 for none. */
export function ReadableFilm() {
    const light = LoadedFilter();
    return filters[light]?.curtain === C4.Progress.CurtainIndex ? light : -1;
}

/** The light in front of the projector. */
export function Shine(light: UISpine<'animation'>, colours: UIMultiSprite) {
    const isOn = IsProjecting();
    if (isOn) colours.Index = LoadedFilter();
    if (isOn === light.Node.Active) return;
    light.Node.Active = isOn;
    if (isOn) light.SetAnimation('animation', true);
    else light.Stop();
}
