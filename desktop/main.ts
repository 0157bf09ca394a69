import { join, normalize, sep } from 'node:path';
import { pathToFileURL } from 'node:url';
import { app, BrowserWindow, ipcMain, Menu, net, protocol, shell as system } from 'electron';
import { Shell } from './Shell';

/** Milliseconds that the game has to write its save when its window is closed. */
const Patience = 3000;

/** Whose game it is. A store's build asks the store. */
const Account = 'player';

/** The finished page, as `npm run build` leaves it. */
const page = join(__dirname, '../../dist');

protocol.registerSchemesAsPrivileged([
    { scheme: 'game', privileges: { standard: true, secure: true, supportFetchAPI: true } },
]);

// The runtime's own menu hears F11 as well, and would undo what the game does. A Mac's has other keys, and needs it.
if (process.platform !== 'darwin') Menu.setApplicationMenu(null);

function Open() {
    const window = new BrowserWindow({
        width: 1280,
        height: 720,
        backgroundColor: '#140c24',
        webPreferences: { preload: join(__dirname, 'preload.js'), contextIsolation: true, sandbox: true },
    });
    const shell = new Shell(app.getPath('userData'), window, Account, page);
    ipcMain.on('game', (event, request: string, given: unknown[]) => {
        event.returnValue = shell.Answer(request, given);
    });
    window.on('close', (event) => {
        event.preventDefault();
        window.webContents.send('closing');
        setTimeout(() => !window.isDestroyed() && window.destroy(), Patience);
    });
    // Two games would write over each other's saves.
    app.on('second-instance', () => {
        if (window.isMinimized()) window.restore();
        window.focus();
    });
    // The window shows the game and nothing else; the game's links open in the player's browser.
    window.webContents.on('will-navigate', (event, url) => {
        if (!url.startsWith('game://page/')) event.preventDefault();
    });
    window.webContents.setWindowOpenHandler(({ url }) => {
        if (url.startsWith('https://')) system.openExternal(url);
        return { action: 'deny' };
    });
    window.loadURL('game://page/index.html');
}

if (app.requestSingleInstanceLock())
    app.whenReady().then(() => {
        protocol.handle('game', ({ url }) => {
            const file = normalize(join(page, decodeURIComponent(new URL(url).pathname)));
            if (!file.startsWith(page + sep)) return new Response(null, { status: 404 });
            return net.fetch(pathToFileURL(file).href);
        });
        Open();
    });
else app.quit();
app.on('window-all-closed', () => app.quit());
