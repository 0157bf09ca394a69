import type { SocketEvents, SocketPort } from '../engine/Host';

/** The browser's own sockets. */
export class WebSockets implements SocketPort {
    Open(url: string, events: SocketEvents) {
        const socket = new WebSocket(url);
        socket.binaryType = 'arraybuffer';
        socket.onopen = () => events.opened();
        socket.onmessage = ({ data }) => events.received(new Uint8Array(data));
        socket.onerror = ({ type }) => events.failed(type);
        socket.onclose = ({ code, reason }) => events.closed({ code, reason });
        return {
            Send: (bytes: Uint8Array<ArrayBuffer>) => socket.send(bytes),
            Close: () => {
                socket.onopen = socket.onmessage = socket.onclose = null;
                // An attempt that is broken off fails, which concerns nobody any more.
                socket.onerror = () => undefined;
                socket.close();
            },
        };
    }
}
