import type { Player } from '../player/Play';

/** Rooms that have another name on the map than on their walls. */
const places: Readonly<Record<string, string>> = {
    Office: 'OfficeRoom',
    RecordingStudio: 'RecordingRoom',
    Studio: 'StudioRoom',
};

/** To a wall such as "C2AnRoom_W3": over the map, unless the player is in that room already. */
export async function Visit(player: Player, wall: string) {
    const [, room = ''] = /^C\d(\w+)_W\d$/.exec(wall) ?? player.Fail(`${wall} is no wall of a room`);
    const walls = [1, 2, 3, 4].map((number) => player.Sees(wall.replace(/\d$/, `${number}`)));
    if (!(await Promise.all(walls)).includes(true)) await player.Travel(places[room] ?? room);
    await player.GoTo(wall);
}
