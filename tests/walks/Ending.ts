import { OnScreen } from './Rule';

/** What is left to watch when everybody is safe. */
export const Ending = {
    WatchEnding: OnScreen('EndingVideo', (player) => player.See('EasterEggView', 40)),
    HearCall: OnScreen('EasterEggView', (player) => player.See('CreditsView', 40)),
    ReadCredits: OnScreen('CreditsView', (player) => player.Tap('ReturnBtn')),
};
