import { defineConfig } from 'vite';
import { AllowServers, StartServers } from './tools/PageServers';
import { SaidNames } from './tools/SaidNames';
import { ServeAssets } from './tools/ServeAssets';

if (process.env.SERVERS) await StartServers();

/** PixiJS brings its loader for sprite sheets to every page. This one has none. */
const unused = /pixi\.js\/lib\/spritesheet\/init\.mjs$/;

export default defineConfig(({ mode }) => ({
    base: './',
    publicDir: false,
    plugins: [
        ServeAssets(),
        SaidNames(),
        AllowServers(mode),
        { name: 'unused', load: { filter: { id: unused }, handler: () => '' } },
    ],
    build: {
        outDir: 'dist',
        target: 'es2022',
        assetsDir: 'code',
        // The log names classes.
        rolldownOptions: { output: { minify: { mangle: { keepNames: { class: true, function: false } } } } },
        chunkSizeWarningLimit: 800,
    },
    server: { host: process.env.HOST, port: Number(process.env.PORT ?? 5173) },
}));
