import type { HttpPort, HttpReply, HttpRequest } from '../engine/Host';

/** Requests by the browser's own means, without its cookies. */
export class FetchHttp implements HttpPort {
    Send(request: HttpRequest, done: (error: Error | null, reply: HttpReply | null) => void) {
        const control = new AbortController();
        let open = true;
        const answer = (error: Error | null, reply: HttpReply | null) => {
            if (open) done(error, reply);
            open = false;
        };
        const late = setTimeout(() => {
            answer(new Error('timed out'), null);
            control.abort();
        }, request.timeout);
        const { method, url, headers = {}, body, isBinary } = request;
        fetch(url, { method, headers, body, signal: control.signal, credentials: 'omit' })
            .then(async (reply) => ({
                status: reply.status,
                headers: Object.fromEntries(reply.headers),
                ...(isBinary
                    ? { text: '', bytes: new Uint8Array(await reply.arrayBuffer()) }
                    : { text: await reply.text() }),
            }))
            .then(
                (reply) => answer(null, reply),
                (error) => answer(new Error(String(error)), null),
            )
            .finally(() => clearTimeout(late));
        return {
            Abort: () => {
                open = false;
                control.abort();
            },
        };
    }
}
