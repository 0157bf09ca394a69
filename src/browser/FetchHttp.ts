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
        const { method, url, headers = {}, body, maxBytes } = request;
        fetch(url, { method, headers, body, signal: control.signal, credentials: 'omit' })
            .then(async (reply) => ({
                status: reply.status,
                headers: Object.fromEntries(reply.headers),
                ...(maxBytes === undefined
                    ? { text: await reply.text() }
                    : { text: '', bytes: await ReadBytes(reply, maxBytes) }),
            }))
            .then(
                (reply) => answer(null, reply),
                (error) => answer(new Error(String(error)), null),
            )
            .finally(() => {
                clearTimeout(late);
                control.abort();
            });
        return {
            Abort: () => {
                open = false;
                control.abort();
            },
        };
    }
}

/** Throws as soon as there is more, whatever the server has announced. */
async function ReadBytes(reply: Response, maxBytes: number) {
    const bytes = new Uint8Array(maxBytes);
    const reader = reply.body?.getReader();
    let length = 0;
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
        bytes.set(part.value, length);
        length += part.value.length;
    }
    return bytes.slice(0, length);
}
