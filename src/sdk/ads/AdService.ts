/*
 * Spreads calls for ads over one `AdInnerService` per group name, which is made when the name is
 * first used. Preloading and showing must use the same name to meet the same cache.
 */
import type { Settings } from '../ServiceConfig';
import type { Tasker } from '../Tasker';
import { AdInnerService } from './AdInnerService';
import { type AdConfig, AdGroup, type iAdService } from './AdTypes';

/** Ads by groups; the setting `placement` lists the places of all of them. */
export class AdService implements iAdService {
    private readonly _configs: readonly AdConfig[];
    private readonly _groups = new Map<string, AdInnerService>();

    constructor({ placement }: Settings) {
        // Without the setting the groups have no places, and showing fails as not ready.
        this._configs = (placement as readonly AdConfig[] | undefined) ?? [];
    }

    preloadGroup(count: number, personalized: boolean, group: `${AdGroup}`) {
        this.getInstance(group).startPreload(count, personalized);
    }

    showGroup(group: `${AdGroup}`): Tasker<string> {
        return this.getInstance(group).show();
    }

    private getInstance(name: string) {
        const groups: readonly string[] = [name, AdGroup.SharedGroup];
        // Kept in the map because cache and counters live in the instance. `Group1` gets the
        // places of `Group1` and of `SharedGroup`, in the order of the configuration.
        const known =
            this._groups.get(name) ?? new AdInnerService(this._configs.filter(({ group }) => groups.includes(group)));
        this._groups.set(name, known);
        return known;
    }
}
