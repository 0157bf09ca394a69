import type { C1Bedchamber_W2Model } from '#models';
import { Tips } from '#names';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C1 } from '../C1';

// The second wall as the record has it: the wall itself, and its likeness that the gust brings.

/** Where the balcony's leaf and the clothes rail stand. */
export const LeafX = { open: -140, closed: 137 };
export const RailY = { down: 80, up: 180 };

/** What moves when it changes stands in its place when the player comes. */
export function PlaceWall2({ DoorRightBtn, ClothesRail, JoystickNode }: C1Bedchamber_W2Model) {
    DoorRightBtn.Node.X = C1.Has('BALCONY_DOOR_OPEN') ? LeafX.open : LeafX.closed;
    ClothesRail.Y = C1.Has('CLOTHES_RAIL_DOWN') ? RailY.down : RailY.up;
    JoystickNode.Angle = 0;
}

/** What is there, and what is not. */
export function RefreshWall2(wall: C1Bedchamber_W2Model) {
    const { ClothesBtn, IronBtn, LaundryBtn, ClothesHangerBtn, AshbinPaperBtn } = wall;
    const { JoystickSwitch, IronBoardSwitch, PaperNode, IronNode, Bin } = wall;
    const { MachineShut, MachineOpen, DrumClothes, DrumKey } = wall;
    ClothesBtn.Node.Active = !C1.Picked('DirtyClothes');
    IronBtn.Node.Active = !C1.Picked('SteamIron');
    LaundryBtn.Node.Active = !C1.Picked('Detergent');
    ClothesHangerBtn.Node.Active = !C1.Picked('WireHanger');
    SetItemButtonTransition(ClothesHangerBtn, C1.Used('Crank'));
    JoystickSwitch.State = C1.Used('Crank');
    IronBoardSwitch.State = C1.Has('IRON_BOARD_OPEN');
    MachineOpen.Active = C1.Has('WM_DOOR_OPEN');
    MachineShut.Active = !MachineOpen.Active;
    DrumClothes.Active = C1.Used('DirtyClothes');
    DrumKey.Active = C1.Has('WM_CLOTHES_CLEAN') && !C1.Picked('LeftDrawerKey');
    PaperNode.Active = C1.Used('CrumpledNewspaper');
    IronNode.Active = C1.Used('SteamIron');
    // Nobody thinks so of an empty one.
    Bin.Remark = C1.Has('PHONE_SUBMIT_PHOTOS') ? undefined : Tips.SunLightsBin;
    AshbinPaperBtn.Node.Active = C1.Has('PHONE_SUBMIT_PHOTOS') && !C1.Picked('CrumpledNewspaper');
}
