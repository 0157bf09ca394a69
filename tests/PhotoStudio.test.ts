import { expect, test } from 'vitest';
import { C4 } from '../src/chapters/chapter4/C4';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { PageKeys } from '../src/view/PageKeys';
import { StartIn } from './StartIn';
import { Listen } from './Steps';
import { Studio4 } from './walks/Studio4';

test('the studio, as its hints tell it', async () => {
    const player = await StartIn(ChapterType.Chapter4, PageKeys.C4Studio);
    await player.See('DialogueView');
    await Listen(player);
    await player.See('C4Studio_W2Screen');
    await Listen(player);
    expect(C4.Target).toBe('BuildStandIn');
    for (const name of [
        'TakeBouquetAndUmbrella',
        'OpenAlbum',
        'OpenStudioClock',
        'TakeBalloon',
        'OpenProjector',
        'OpenBlackBox',
        'InflateBalloon',
        'JoinPliers',
        'TakeVeil',
        'BuildStandIn',
    ] as const) {
        const rule = Studio4[name];
        expect([name, await player.AskHint()]).toEqual([name, rule.hint]);
        await player.PutAway();
        await rule.Do(player);
    }
    await Listen(player);
    await player.See('C4LingRoom_W1');
    expect(AppDataMgr.Instance.Page).toBe(PageKeys.C4LingRoom);
    await player.Close();
});
