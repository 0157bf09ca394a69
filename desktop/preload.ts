import { contextBridge, ipcRenderer } from 'electron';
import { MakeBridge } from './MakeBridge';

const bridge = MakeBridge(
    (request, given) => ipcRenderer.sendSync('game', request, given),
    (listener) => ipcRenderer.on('closing', () => listener()),
);
contextBridge.exposeInMainWorld('desktopBridge', bridge);
