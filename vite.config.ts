import { defineConfig } from 'vite';
import { ServeAssets } from './tools/ServeAssets';

export default defineConfig({
    base: './',
    publicDir: false,
    plugins: [ServeAssets()],
    build: { outDir: 'dist', target: 'es2022', assetsDir: 'code' },
    server: { host: process.env.HOST, port: Number(process.env.PORT ?? 5173) },
});
