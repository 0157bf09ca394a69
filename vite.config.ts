import { defineConfig } from 'vite';
import { AllowServers, StartServers } from './tools/PageServers';
import { SaidNames } from './tools/SaidNames';
import { ServeAssets } from './tools/ServeAssets';

if (process.env.SERVERS) await StartServers();

/** PixiJS brings to every page what this one never uses: sprite sheets, SVG as shapes, particles. */
const unused = /pixi\.js\/lib\/(spritesheet\/init|.*\/(SVGParser|ParticleBuffer))\.mjs$/;
const nothing = 'export class SVGParser {} export class ParticleBuffer {}';

export default defineConfig(({ mode }) => ({
    base: './',
    publicDir: false,
    plugins: [
        ServeAssets(),
        SaidNames(),
        AllowServers(mode),
        { name: 'unused', load: { filter: { id: unused }, handler: () => nothing } },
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
