import { defineConfig } from 'vite';
import { ServeAssets } from './tools/ServeAssets';

export default defineConfig({
    base: './',
    publicDir: false,
    plugins: [ServeAssets()],
    build: {
        outDir: 'dist',
        target: 'es2022',
        assetsDir: 'code',
        // The log names classes.
        rolldownOptions: { output: { keepNames: true } },
        chunkSizeWarningLimit: 800,
    },
    server: { host: process.env.HOST, port: Number(process.env.PORT ?? 5173) },
});
