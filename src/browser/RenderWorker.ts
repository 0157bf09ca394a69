import { Render } from '../engine/synth/Synth';

/** The other end of `SoundRenderer`: a recipe comes, its channels go back. */
addEventListener('message', ({ data }: MessageEvent<string>) => {
    const channels = Render(data);
    postMessage(channels, { transfer: channels.map((samples) => samples.buffer) });
});
