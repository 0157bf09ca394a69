import { afterEach, expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { ChooseEnding, DrawnEnding, SizeText } from '../src/game/flow/ending/EndingFilm';
import { RunScene } from '../src/game/flow/Navigation';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { SceneKeys } from '../src/view/SceneKeys';
import { UIKeys } from '../src/view/UIKeys';
import { UIMgr } from '../src/view/UIMgr';
import { StartWithSave } from './player/LoadedSave';
import type { Player } from './player/Play';
import { StartAt } from './player/Saves';

let player: Player | undefined;

afterEach(async () => {
    await player?.Close();
    player = undefined;
});

function use(...items: ItemDefine[]) {
    for (const item of items) if (!ItemService.Instance.HasPick(item)) ItemDataMgr.Instance.Add(item);
    ItemService.Instance.UseRangeItem(items);
}

test.each([
    [ItemDefine.ITEM_12, ItemDefine.ITEM_52],
    [ItemDefine.ITEM_13, ItemDefine.ITEM_54],
    [ItemDefine.ITEM_14, ItemDefine.ITEM_53],
])('shoes %i and cake %i have an ending of their own', (shoes, cake) => {
    StartWithSave();
    use(shoes, cake);
    const ending = ChooseEnding();
    expect(ending && DrawnEnding(ending)).toBe(`Video/ending#Item${shoes},Item${cake}`);
});

test.each([
    [-1, undefined],
    [Number.NaN, undefined],
    [1024, '1024.00 B'],
    [1536, '1.50 K'],
    [1048577, '1.00 M'],
    [2 ** 42, '4096.00 G'],
])('%d bytes read %s', (size, text) => {
    expect(SizeText(size)).toBe(text);
});

test('a film, a call that can be read, and credits that can be left and seen again', async () => {
    player = await StartAt('PowerUp');
    use(ItemDefine.ITEM_12, ItemDefine.ITEM_52);
    AppDataMgr.Instance.CurrentChapter = ChapterType.Ending;
    RunScene(SceneKeys.EndingScene, PageKeys.Ending, UIKeys.EndingVideo);
    await player.See('EndingVideo');
    await player.Wait(1);
    expect(await player.Sees('HomeBtn')).toBe(false);
    await player.Tap('EndingVideo');
    await player.Wait(0.5);
    expect(await player.Sees('HomeBtn')).toBe(true);
    await player.See('EasterEggView', 40);
    for (const line of ['最后一页的答案是什么', '得醒着的人写', '那我先画一个逗号', '明天记得醒'])
        await player.Read(line, 12);
    await player.See('CreditsView', 12);
    await player.Wait(90);
    await player.Read('话还没说完');
    await player.Tap('ReturnBtn');
    await player.See('LoginView');
    await player.Read('五个人');
    await player.Tap('ContinueBtn');
    await player.See('CreditsView');
});

test('the paper plane stays in sight while the credits pass', async () => {
    player = await StartAt('PowerUp');
    AppDataMgr.Instance.CurrentChapter = ChapterType.Ending;
    RunScene(SceneKeys.EndingScene, PageKeys.Ending, UIKeys.CreditsView);
    await player.See('CreditsView');
    const plane = UIMgr.Instance.Root.Find('Airplane');
    for (let time = 0; time < 80; time += 5) {
        await player.Wait(5);
        expect(Math.abs(plane?.ToWorld({ x: 0, y: 0 }).y ?? Number.NaN)).toBeLessThan(378);
    }
});
