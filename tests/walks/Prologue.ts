import type { Player } from '../Play';

/** From the title over the fan club's poster into the bedroom. */
export async function Walk(player: Player) {
    await player.Tap('StartBtn');
    await ReadPoster(player);
    await EnterCode(player, '31415');
    await player.ExpectAt('C1Bedchamber_W1');
}

export async function ReadPoster(player: Player) {
    await player.Read('四个人，五盏灯。');
    await player.Tap('NextBtn');
    await player.Read('没写成数字');
    await player.Tap('NextBtn');
    await player.Read('放在一起数');
}

/** The keys begin at 0, though they show question marks. */
export async function EnterCode(player: Player, code: string) {
    for (const [place, digit] of [...code].entries()) {
        for (let taps = Number(digit); taps > 0; taps--) await player.Tap(`Key${place + 1}`);
    }
    await player.Tap('ConfirmBtn');
}
