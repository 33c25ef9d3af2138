/*
 * Takes each HTTP request from arrival to response. `answer` reads the body, records the request,
 * applies a planned fault and calls the handler that the router finds. Whatever is thrown on the
 * way becomes an error reply in `failure`, and `send` writes the result. The router, the faults
 * and the list of seen requests belong to the caller and are shared by all requests.
 */
import {randomBytes} from 'node:crypto';
import {
  createServer,
  type IncomingHttpHeaders,
  type IncomingMessage,
  type Server,
  type ServerResponse,
} from 'node:http';
import {Refusal} from '../answers/types';
import {withAddresses} from '../world/picture';
import {readBody} from './body';
import {type Call, type Handler, Reply, readUrl, Stream, text} from './call';
import type {Faults} from './faults';
import type {Router} from './router';

/** A request of the app, recorded for tests. */
export interface SeenRequest {
  method: string;
  path: string;
  /**
   * Without the leading "?".
   */
  query: string;
  /**
   * Empty unless the path is `graphql`.
   */
  operation: string;
  headers: IncomingHttpHeaders;
  body: Record<string, unknown>;
}

const KEPT_REQUESTS = 500;

export function createGateway(router: Router<Handler>, faults: Faults, seen: SeenRequest[]): Server {
  return createServer((request, response) => {
    // Catches what `answer` doesn't turn into a reply itself, such as an error while sending.
    // Headers may be out by then, so the connection is closed instead of answered.
    answer(request, response, router, faults, seen).catch(error => {
      console.error(`backend: ${request.method} ${request.url?.split('?')[0]} failed`, error);
      response.destroy();
    });
  });
}

/**
 * A fault acts before the handler (`delay`, `until`), instead of it (`drop`, `status`, `message`), or after it
 * (`lose`). With `repeat`, the handler runs twice.
 */
async function answer(
  request: IncomingMessage,
  response: ServerResponse,
  router: Router<Handler>,
  faults: Faults,
  seen: SeenRequest[],
) {
  allowBrowsers(request, response);
  const method = request.method ?? 'GET';
  // A browser's preflight request ends here, so it is neither recorded nor uses up a fault.
  if (method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }
  // The app shows these two ids with an error, and logs them.
  response.setHeader('client-request-id', request.headers['client-request-id'] ?? '-');
  response.setHeader('x-b3-traceid', randomBytes(8).toString('hex'));

  let reply: unknown;
  try {
    const url = readUrl(request);
    if (!url) {
      throw new Refusal(400, 'The request names no address');
    }
    const path = url.pathname.slice(1);
    // Read before a fault is taken, so a request with an unreadable body is refused without using
    // one up or being recorded.
    const {body, files} = await readBody(request);
    // Requests of the control page and for the world's pictures aren't recorded, and never fail on purpose.
    const isControl = path === '' || path.startsWith('control') || path.startsWith('pictures/');
    // The name in the query wins over the one in the body.
    const operation = path === 'graphql' ? (url.searchParams.get('operationName') ?? text(body.operationName)) : '';
    if (!isControl) {
      seen.push({method, path, query: url.search.slice(1), operation, headers: request.headers, body});
      // Drops the oldest entries in place, so the caller's array stays the same one. With 501
      // entries it removes 1; below 500 the count is negative, which `splice` treats as 0.
      seen.splice(0, seen.length - KEPT_REQUESTS);
    }

    const fault = isControl ? undefined : faults.take(path, operation, method);
    if (fault?.delay) {
      await new Promise(resolve => setTimeout(resolve, fault.delay));
    }
    // Without a promise to wait for, this goes on at once.
    await fault?.until;
    if (fault?.drop) {
      // The client sees a broken connection. Returning here skips the handler and `send`.
      request.socket.destroy();
      return;
    }
    if (fault?.status) {
      throw new Refusal(fault.status, fault.message ?? `${fault.status} on request`);
    }
    // A message without a status replaces the answer only for GraphQL operations. A REST request
    // with such a fault still reaches its handler.
    if (fault?.message && operation) {
      reply = {errors: [{message: fault.message}]};
    } else {
      const route = router.find(method, path);
      if (!route) {
        throw new Refusal(404, `Nothing answers ${method} ${path}`);
      }
      const call: Call = {request, method, path, params: route.params, searchParams: url.searchParams, body, files};
      // The first reply is discarded, but whatever the handler changed remains. If this run
      // throws, the second doesn't happen.
      if (fault?.repeat) await route.target(call);
      reply = await route.target(call);
    }
    // The handler has already run, so its changes stay although the client hears nothing. If it
    // threw, this is skipped and the error is sent.
    if (fault?.lose) {
      request.socket.destroy();
      return;
    }
  } catch (error) {
    reply = failure(request, error);
  }
  send(response, reply, request.headers.host);
}

function failure(request: IncomingMessage, error: unknown) {
  if (error instanceof Refusal) {
    // A status of 0 becomes 400. The body has both `message` and a GraphQL-style `errors` list, so
    // clients of either kind can read it.
    const status = error.status || 400;
    return Reply.json(status, {status, message: error.message, errors: [{message: error.message}]});
  }
  // The request's own stream failed, for example because the client left during the upload. That
  // isn't logged as a failure of the backend.
  if (request.errored) {
    return Reply.json(400, {status: 400, message: 'The connection was dropped'});
  }
  console.error(`backend: ${request.method} ${request.url?.split('?')[0]} failed`, error);
  const message = error instanceof Error ? error.message : String(error);
  return Reply.json(500, {status: 500, message, errors: [{message}]});
}

function send(response: ServerResponse, reply: unknown, host: string | undefined) {
  if (reply instanceof Stream) {
    // The stream takes over the response and decides when it ends.
    reply.open(response);
  } else if (reply === undefined) {
    response.writeHead(204).end();
  } else {
    // Plain values become JSON with status 200. This includes `null`, as only undefined means an
    // empty 204.
    const {status, headers, body} = reply instanceof Reply ? reply : Reply.json(200, reply);
    // `withAddresses` completes the addresses of pictures.
    response.writeHead(status, headers).end(typeof body === 'string' ? withAddresses(body, host) : body);
  }
}

/** Allows requests of the app in a browser, which comes from another origin. */
function allowBrowsers(request: IncomingMessage, response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Expose-Headers', 'client-request-id, x-b3-traceid, ETag');
  // Present in preflight requests. The headers asked for are echoed, so new headers of the app
  // need no list here.
  const asked = request.headers['access-control-request-headers'];
  if (asked) {
    response.setHeader('Access-Control-Allow-Headers', asked);
    response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
    response.setHeader('Access-Control-Max-Age', '600');
  }
}
