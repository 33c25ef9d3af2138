import type {IncomingMessage, ServerResponse} from 'node:http';
import type {SentFile} from '../answers/types';

/** An HTTP request with its parsed body. */
export interface Call {
  request: IncomingMessage;
  method: string;
  /** Without the leading slash and the query: "orders/12/editable". */
  path: string;
  params: Record<string, string>;
  searchParams: URLSearchParams;
  body: Record<string, unknown>;
  files: Record<string, SentFile>;
}

/**
 * Returns the JSON body of a 200 response, or undefined for an empty 204. Return a `Reply` for another status or type,
 * and a `Stream` to keep the response open.
 */
export type Handler = (call: Call) => unknown;

export class Reply {
  constructor(
    readonly status: number,
    readonly body: string | Buffer,
    readonly headers: Record<string, string> = {},
  ) {}

  static json(status: number, value: unknown, headers: Record<string, string> = {}) {
    return new Reply(status, JSON.stringify(value), {'Content-Type': 'application/json; charset=utf-8', ...headers});
  }
}

export class Stream {
  constructor(readonly open: (response: ServerResponse) => void) {}
}

/** Sends server-sent events until the client disconnects. `subscribe` returns its unsubscribe function. */
export function eventStream(subscribe: (send: (data: unknown) => void) => () => void) {
  return new Stream(response => {
    response.writeHead(200, {'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store'});
    // An empty comment sends the headers at once.
    response.write(':\n\n');
    response.on(
      'close',
      subscribe(data => response.write(`data: ${JSON.stringify(data)}\n\n`)),
    );
  });
}

/** Returns undefined if the request's address is invalid. */
export function readUrl(request: IncomingMessage): URL | undefined {
  const address = `http://backend${request.url}`;
  return URL.canParse(address) ? new URL(address) : undefined;
}

export const text = (value: unknown) => (typeof value === 'string' ? value : '');
