import { defineConfig, loadEnv, type Plugin } from 'vite';
import { ServeAssets } from './tools/ServeAssets';

/** Lets the page speak with the gateway of its deployment, if it has one. */
function AllowGateway(url?: string): Plugin {
    const allowed = url ? `connect-src 'self' ${new URL(url).origin}` : "connect-src 'self'";
    return { name: 'gateway', transformIndexHtml: (html) => html.replace("connect-src 'self'", allowed) };
}

export default defineConfig(({ mode }) => ({
    base: './',
    publicDir: false,
    plugins: [ServeAssets(), AllowGateway(loadEnv(mode, process.cwd()).VITE_GATEWAY_URL)],
    build: {
        outDir: 'dist',
        target: 'es2022',
        assetsDir: 'code',
        // The log names classes.
        rolldownOptions: { output: { keepNames: true } },
        chunkSizeWarningLimit: 800,
    },
    server: { host: process.env.HOST, port: Number(process.env.PORT ?? 5173) },
}));
