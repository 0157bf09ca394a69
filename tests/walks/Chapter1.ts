import { HintDefine } from '#numbers';
import type { Item, Player } from '../player/Play';
import { OnHint, OnTutorial } from './Rule';

/** How each hint of the first chapter is followed. */
export const Chapter1 = {
    /** The door is locked, and on the balcony hangs something made of wire. */
    WakeUp: OnTutorial(['C1Bedchamber_W1', 'C1Bedchamber_W2', 'C1Bedchamber_W3', 'C1Bedchamber_W4'], async (player) => {
        if (!(await player.Sees('C1Bedchamber_W1DoorView')) && !(await player.Sees('LeftBtn'))) {
            await player.Tap('DoorBtn');
        }
        await player.GoTo('C1Bedchamber_W2');
        await player.Tap('ClothesHangerBtn');
    }),

    /** The tablet on the bed has the power for the washing machine. */
    PowerUp: OnHint(HintDefine.Hint_3, async (player) => {
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('PadBtn');
        if (await player.Sees('SleepBtn')) {
            await player.Tap('SleepBtn');
            await player.Type('InputField', 'leo');
            await player.Tap('ConfirmBtn');
        }
        await player.Tap('PowerBtn');
    }),

    /** There is something hard in the pocket of the dirty clothes. */
    WashClothes: OnHint(HintDefine.Hint_2, async (player) => {
        await player.GoTo('C1Bedchamber_W2');
        for (const part of ['ClothesBtn', 'LaundryBtn']) if (await player.Sees(part)) await player.Take(part);
        await player.Tap('WashingMachineBtn');
        if (await player.Sees('LaundryTag')) {
            if (!(await player.Sees('LaundrySprite'))) await player.Tap('LaundryBoxBtn');
            await player.Use('ITEM_3', 'LaundryBoxBtn');
        }
        if (await player.Sees('Clothes_EmptyBtn')) {
            if (await player.Sees('DoorSwitchOffBtn')) await player.Tap('DoorSwitchOffBtn');
            await player.Use('ITEM_5', 'Clothes_EmptyBtn');
        }
        await player.Tap('PowerBtn');
    }),

    TakeFirstKey: OnHint(HintDefine.Hint_1, async (player) => {
        await player.GoTo('C1Bedchamber_W2');
        await player.Tap('WashingMachineBtn');
        if (await player.Sees('DoorSwitchOffBtn')) await player.Tap('DoorSwitchOffBtn');
        await player.Take('KeyPickUpBtn');
    }),

    /** The left drawer has something sharp for the parcel. */
    TakeCrank: OnHint(HintDefine.Hint_5, async (player) => {
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('DrawerBtn');
        await OpenDrawer(player, 'Left', 'ITEM_9');
        if (await player.Sees('ToolBtn')) await player.Take('ToolBtn');
        await player.GoTo('C1Bedchamber_W1');
        await player.Tap('ExpressBoxBtn');
        if (await player.Sees('EmptyBtn')) await player.Use('ITEM_1', 'EmptyBtn');
        if (await player.Sees('Knuckle')) await player.Drag('Knuckle', { x: 500, y: 0 });
        await player.Take('PickableBtn');
    }),

    TakeHanger: OnHint(HintDefine.Hint_6, async (player) => {
        await player.GoTo('C1Bedchamber_W2');
        if (await player.Sees('JoystickSwitchOff')) await player.Use('ITEM_2', 'JoystickSwitchOff');
        await player.Take('ClothesHangerBtn');
    }),

    /** The latch is lifted at the right moment. */
    OpenDoor: OnHint(HintDefine.Hint_7, async (player) => {
        await player.GoTo('C1Bedchamber_W1');
        await player.Tap('DoorBtn');
        if (await player.Sees('LockAreaBtn')) await player.Use('ITEM_7', 'LockAreaBtn');
        await player.Watch('GameHandle', ({ x }) => x > 170 && x < 210);
        await player.Tap('MatchBtn');
    }),

    /** A phone, a stick and a map. */
    Corridor: OnTutorial(['C1Bedchamber_W1OutDoor'], async (player) => {
        await player.Tap((await player.Sees('MapBtn')) ? 'MapBtn' : 'PhoneBtn');
    }),

    /** Its code is the fruits of morning, noon and evening, by their squares on the chessboard. */
    OpenComputer: OnHint(HintDefine.Hint_8, async (player) => {
        await player.GoTo('C1RecordingStudio_W2');
        await player.Tap('PCBtn');
        await player.Type('PasswordInput', '413');
        await player.Tap('SubmitBtn');
    }),

    /** The stick sounds once the console lets it through. */
    PlayStick: OnHint(HintDefine.Hint_9, async (player) => {
        await player.GoTo('C1RecordingStudio_W2');
        await player.Tap('SoundConsoleBtn');
        for (const [fader, lamps] of [2, 8, 6, 9, 3, 5].entries()) {
            await player.Drag(`Cap${fader + 1}`, { x: 0, y: -500 });
            await player.Drag(`Cap${fader + 1}`, { x: 0, y: lamps * 46 });
        }
        await player.Wait(1);
        await player.Tap('BackBtn');
        await player.Tap('PCBtn');
        if (await player.Sees('USBPutBtn')) await player.Use('ITEM_15', 'USBPutBtn');
        await player.Tap('MediaBtn');
        await player.Tap('PlayBtn');
        await player.See('DialogueView', 30);
    }),

    /** The password hangs on the wall, too small for the eye. */
    JoinWifi: OnHint(HintDefine.Hint_10, async (player) => {
        await player.OpenApp('NetSetting');
        await player.Type('PasswordInputField', '11235');
        await player.Tap('NetSettingApplicationView/ConfirmBtn');
    }),

    /** Two photos of 筱圆 have leaked. */
    SeePhotos: OnHint(HintDefine.Hint_11, async (player) => {
        await player.OpenApp('ChatRoom');
        await player.Tap('ShowDetailBtn');
        await player.Tap('AlbumView/CloseBtn');
        await player.PutAway();
    }),

    /** The lion's heart opens to its six matches. */
    OpenHeart: OnHint(HintDefine.Hint_12, async (player) => {
        await OpenHeart(player);
        // What a hasty finger has left there is forgotten after a wrong key.
        for (const sign of '915728') await player.Tap(`Key${sign}`);
        await player.Wait(1);
    }),

    /** A magnet draws it out from behind the picture. */
    TakeSecondKey: OnHint(HintDefine.Hint_13, async (player) => {
        await EmptyHeart(player);
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('PosterBtn');
        if (await player.Sees('PosterUseMagnetBtn')) await player.Use('ITEM_20', 'PosterUseMagnetBtn');
        await player.Drag('MagnetDragItem', { x: 900, y: 0 });
        await player.See('ItemDetailsView');
    }),

    /** The letters of the doll are the poses on the leaflet in the right drawer. */
    TakePhotos: OnHint(HintDefine.Hint_14, async (player) => {
        await player.Travel('BedRoom');
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('DollBtn');
        await player.Tap('C1Bedchamber_W4Doll/DollBtn');
        await player.Tap('DollBoxOffBtn');
        if (await player.Sees('LockKey1')) {
            for (const [place, letter] of [...'TYX'].entries())
                await player.TurnTo(`LockKey${place + 1}`, letter, `Letter${place + 1}`);
        }
        await player.Take('PhotoBtn');
    }),

    /** The other halves of the leaked photos. */
    PostPhotos: OnHint(HintDefine.Hint_15, async (player) => {
        if (!(await player.Sees('PhoneSelectItemView'))) {
            await EmptyHeart(player);
            await player.OpenApp('ChatRoom');
            await player.Tap('ReplyBtn');
        }
        for (const item of ['ITEM_17', 'ITEM_18']) await player.Tap(`PhoneSelectItemView/${item}`);
        await player.Tap('ReleaseBtn');
        await player.PutAway();
    }),

    /** The iron wants a cord, which lies in the right drawer, and water, which stands in the studio. */
    HeatIron: OnHint(HintDefine.Hint_17, async (player) => {
        await player.Travel('RecordingRoom');
        await player.GoTo('C1RecordingStudio_W1');
        if (await player.Sees('WaterBtn')) await player.Take('WaterBtn');
        await player.Travel('BedRoom');
        await player.GoTo('C1Bedchamber_W4');
        await player.Tap('DrawerBtn');
        await OpenDrawer(player, 'Right', 'ITEM_19');
        if (await player.Sees('LineBtn')) await player.Take('LineBtn');
        await GoToBoard(player);
        if (!(await player.Sees('C1Bedchamber_W2IronBoard/IronBtn'))) await player.Use('ITEM_4', 'BoardBtn');
        if (!(await player.Sees('IronLine'))) await player.Use('ITEM_11', 'C1Bedchamber_W2IronBoard/IronBtn');
        await player.Use('ITEM_10', 'C1Bedchamber_W2IronBoard/IronBtn');
    }),

    /** The wind has thrown it out of the bin. */
    IronPaper: OnHint(HintDefine.Hint_16, async (player) => {
        await player.Travel('BedRoom');
        await GoToBoard(player);
        if (!(await player.Sees('PaperGroup'))) await player.Use('ITEM_8', 'BoardBtn');
        for (const row of [170, 60, -60, -170, -270]) {
            await player.Drag('IronDrag', { x: -1100, y: row });
            await player.Drag('IronDrag', { x: 1100, y: 0 });
        }
    }),

    /** The advert in the newspaper spells the code of its maker's drawer. */
    TakeDetector: OnHint(HintDefine.Hint_18, async (player) => {
        await player.Travel('RecordingRoom');
        await player.GoTo('C1RecordingStudio_W2');
        await player.Tap('DrawerBtn');
        if (await player.Sees('LockKey1')) {
            for (const [place, letter] of [...'TAPE'].entries()) {
                await player.TurnTo(`LockKey${place + 1}`, letter, `Letter${place + 1}`);
            }
        }
        await player.Take('DetectorBtn');
    }),

    FindBug: OnHint(HintDefine.Hint_19, (player) => TryOnFlower(player, 'ITEM_16')),

    /** Shoes are glass, and heavy. The flags of the garland are counted by their colours. */
    TakeShoe: OnHint(HintDefine.Hint_20, async (player) => {
        await player.Travel('BedRoom');
        await player.GoTo('C1Bedchamber_W3');
        if (await player.Sees('GlassDoorBtn')) {
            await player.Tap('GlassDoorBtn');
            for (const [key, flags] of Object.entries({ Yellow: '3', Red: '5', Blue: '2' })) {
                await player.TurnTo(`ClickLock/${key}`, flags);
            }
            await player.See('GlassDoorOpen');
        }
        await player.Take('PinkBtn');
    }),

    SmashFlower: OnHint(HintDefine.Hint_22, (player) => TryOnFlower(player, 'ITEM_12')),

    /** It leads out of the chapter. */
    FollowThief: OnHint(HintDefine.Hint_21, async (player) => {
        await player.PutAway();
        await player.Tap('PhoneBtn');
        await player.Tap('HackerPopupView/ViewBtn');
    }),
};

async function OpenHeart(player: Player) {
    await player.Travel('BedRoom');
    await player.GoTo('C1Bedchamber_W4');
    await player.Tap('CabinetBtn');
    await player.Tap('C1Bedchamber_W4Cabinet/CabinetBtn');
}

/** A photo and a magnet; when both are taken it stays shut. */
async function EmptyHeart(player: Player) {
    await OpenHeart(player);
    for (const part of ['C1Bedchamber_W4HeartDecode/PhotoBtn', 'MagnetBtn']) {
        if (await player.Sees(part)) await player.Take(part);
    }
}

/** Its key is needed once. */
export async function OpenDrawer(player: Player, side: 'Left' | 'Right', key: Item) {
    if (await player.Sees(`${side}DrawerOutBtn`)) return;
    if (await player.Sees(`${side}Key`)) await player.Tap(`${side}DrawerDefaultBtn`);
    else await player.Use(key, `${side}DrawerDefaultBtn`);
    await player.See(`${side}DrawerOutBtn`);
}

/** Everything for the ironing lies on the second wall. */
async function GoToBoard(player: Player) {
    await player.GoTo('C1Bedchamber_W2');
    for (const part of ['C1Bedchamber_W2/IronBtn', 'AshbinPaperBtn'])
        if (await player.Sees(part)) await player.Take(part);
    if (await player.Sees('IronBoardSwitchOff')) await player.Tap('IronBoardSwitchOff');
    await player.Tap('IronBoardSwitchOn');
}

async function TryOnFlower(player: Player, item: Item) {
    await player.Travel('BedRoom');
    await player.GoTo('C1Bedchamber_W1');
    await player.Tap('GiftBtn');
    await player.Tap('C1Bedchamber_W1GiftView/Flower');
    await player.Use(item, 'C1Bedchamber_W1GiftEquipmentView/GiftBtn');
    await player.Wait(2);
}
