import {EventEmitter} from 'node:events';
import type {Server} from 'node:http';

export type Sent = {method: string; url: string; headers: Record<string, string>; body?: string};
export type Answer = {status: number; headers: Record<string, string>; text: string};

/**
 * Passes a request to the backend without a network, with only those members of Node's objects that the backend uses.
 * Returns undefined if the backend closes the connection.
 */
export function ask(server: Server, {method, url, headers, body}: Sent): Promise<Answer | undefined> {
  return new Promise(resolve => {
    // The headers of the response so far.
    const known: Record<string, string> = {};
    let status = 200;
    const response = new EventEmitter();
    const end = (answer?: Answer) => {
      response.emit('close');
      resolve(answer);
    };
    const setHeaders = (more: Record<string, string> = {}) => {
      for (const [name, value] of Object.entries(more)) known[name.toLowerCase()] = String(value);
    };
    Object.assign(response, {
      setHeader: (name: string, value: string) => setHeaders({[name]: value}),
      writeHead(code: number, more?: Record<string, string>) {
        status = code;
        setHeaders(more);
        return response;
      },
      write: () => true,
      end: (text: string | Buffer = '') => end({status, headers: known, text: String(text)}),
      destroy: () => end(),
    });
    const sent = Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]);
    server.emit(
      'request',
      {
        method,
        url: url.replace(/^https?:\/\/[^/]+/, ''),
        headers: {host: '127.0.0.1', ...Object.fromEntries(sent)},
        socket: {destroy: () => end()},
        async *[Symbol.asyncIterator]() {
          if (body) yield Buffer.from(body);
        },
      },
      response,
    );
  });
}
