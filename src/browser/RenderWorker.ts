import { Render } from '../engine/synth/Synth';

/** The other end of `SoundRenderer`: a recipe comes, its channels go back. */
addEventListener('message', ({ data }: MessageEvent<string>) => {
    const sound = Render(data);
    postMessage(sound, { transfer: sound.channels.map((samples) => samples.buffer) });
});
