import type { Player } from '../player/Play';
import { OpenDrawer } from './Chapter1';
import { LightPoster, PlayCards } from './LingRoomB';
import { OfficeClues } from './Office';
import { RescueClues } from './Rescue';
import type { Turn } from './Story';
import { LookIntoAlbum, ReadFilm } from './Studio4';
import { Visit } from './Visit';

/**
 * What a player has to see before a lock can be opened. No hint leads there, for hints tell the answer itself. It is
 * looked at once, when its turn of the story begins: that proves that the answer can be found by then.
 */
export const clues: { readonly [Name in Turn]?: (player: Player) => Promise<void> } = {
    ...OfficeClues,
    ...RescueClues,
    PowerUp: async (player) => {
        await player.GoTo('C1Bedchamber_W3');
        await Look(player, 'JewelryBtn', 'C1Bedchamber_W3Jewelry');
        await Look(player, 'MirrorBtn', 'C1Bedchamber_W3Poster');
    },
    OpenComputer: async (player) => {
        await player.GoTo('C1RecordingStudio_W1');
        await Look(player, 'AshbinBtn', 'C1RecordingStudio_W1Ashbin');
        await Look(player, 'ChessboardBtn', 'C1RecordingStudio_W1Chessboard');
    },
    OpenHeart: async (player) => {
        await player.Travel('BedRoom');
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('CabinetBtn');
        await Look(player, 'BookBtn', 'C1Bedchamber_W4Book');
    },
    TakePhotos: async (player) => {
        await player.Travel('BedRoom');
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('DrawerBtn');
        await OpenDrawer(player, 'Right', 'ITEM_19');
        await Look(player, 'InstructionBtn', 'C1Bedchamber_W4MistSpray');
    },
    OpenMountainBox: async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        await Look(player, 'PaintingBtn', 'C2AnRoom_W3Painting');
    },
    TakeHammer: async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        await Look(player, 'AirShipBtn', 'C2AnRoom_W3AirShip');
    },
    KnockOutBlock: async (player) => {
        await Visit(player, 'C2AnRoom_W1');
        await Look(player, 'GlobeBtn', 'C2AnRoom_W1Globe');
    },
    OpenSafe: async (player) => {
        await Visit(player, 'C2AnRoom_W2');
        await Look(player, 'BlanketBtn', 'C2AnRoom_W2Dance');
    },
    TakeRecord: async (player) => {
        await Visit(player, 'C2PracticeRoom_W2');
        if (!(await player.Sees('DarkShadowNode'))) await player.Tap('SwitchBtn');
        await player.GoTo('C2PracticeRoom_W1');
        await Look(player, 'LogoBtn', 'C2PracticeRoom_W1DarkLogo');
    },
    TakeBasket: async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await Look(player, 'ScriptBtn', 'C4LingRoom_W1Script');
    },
    TakePipeJoint: async (player) => {
        await Visit(player, 'C3FangRoom_W2');
        await Look(player, 'PaperBtn', 'CommonPopupView');
        await Look(player, 'LeavesBtn', 'CommonPopupView');
    },
    SortFlowerPhotos: async (player) => {
        await Visit(player, 'C3FangRoom_W1');
        await player.Tap('ScreenBtn');
        await player.Wind('Clock', 2);
        await player.Read('没看清谁先开');
    },
    OpenGameDrawer: async (player) => {
        await Visit(player, 'C3FangRoom_W1');
        await player.Tap('CandleBtn');
        const candle = 'C3FangRoom_W1Candle/CandleBtn';
        if (await player.Holds('ITEM_79')) await player.Use('ITEM_79', candle);
        else await player.Tap(candle);
        await player.Read('第二个魔方');
        await Visit(player, 'C3FangRoom_W4');
        await Look(player, 'Cube2Btn', 'C3FangRoom_W4MagicCube');
    },
    TakeStarChain: async (player) => {
        await Visit(player, 'C3FangRoom_W2');
        await player.Tap('PerfumeWallBtn');
        await Look(player, 'PerfumeBtn', 'C3FangRoom_W2PerfumeCard');
    },
    TakeWrench: async (player) => {
        await Visit(player, 'C3FangRoom_W3');
        await Look(player, 'SheetBtn', 'CommonPopupView');
        await Visit(player, 'C3FangRoom_W4');
        await Look(player, 'BookBtn', 'C3FangRoom_W4GuitarBook');
    },
    TakeBouquetAndUmbrella: async (player) => {
        await Visit(player, 'C4Studio_W2');
        await Look(player, 'PicBtn', 'C4Studio_W2Pic');
    },
    OpenStudioClock: (player) => LookIntoAlbum(player, 'ClockTipBtn'),
    OpenProjector: (player) => LookIntoAlbum(player, 'BKFTipBtn'),
    OpenBlackBox: ReadFilm,
    SortSkincare: async (player) => {
        await Visit(player, 'C4LingRoom_W2');
        await Look(player, 'ManualBtn', 'CommonPopupView');
    },
    OpenBookcase: LightPoster,
    OpenDeskDrawer: PlayCards,
};

async function Look(player: Player, part: string, screen: string) {
    await player.Tap(part);
    await player.See(screen);
    await player.Tap('BackBtn');
}
