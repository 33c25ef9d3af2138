import axios, {type InternalAxiosRequestConfig} from 'axios';

import {withinTime} from '@/base/withinTime';

import {ArtiselClient} from './artiselClient';

/** Milliseconds. The timeout of the request itself only begins afterwards. */
const SIGNING_TIMEOUT = 5000;

/** Signs a REST request. If the signer fails or takes too long, the request is sent unsigned. */
export async function artiselRequestInterceptor(config: InternalAxiosRequestConfig) {
  try {
    const request = {
      httpMethod: (config.method ?? 'GET').toUpperCase(),
      url: axios.getUri(config),
      headers: textHeaders(Object.entries(config.headers.toJSON())),
    };
    const {headers} = await withinTime(ArtiselClient.sign(request), SIGNING_TIMEOUT, 'The signer gave no answer');
    for (const [name, value] of Object.entries(headers)) config.headers.set(name, value);
  } catch {}
  return config;
}

/** Returns a `fetch` that signs each GraphQL request. If the signer fails, the request isn't sent, and fails, too. */
export function fetchInterceptor(wrapped: typeof fetch): typeof fetch {
  return async (input, init) => {
    const request = input instanceof Request ? input : undefined;
    const callerHeaders = {
      ...textHeaders(request?.headers.entries() ?? []),
      ...textHeaders(new Headers(init?.headers).entries()),
    };
    const {headers: signature} = await ArtiselClient.sign({
      httpMethod: (init?.method || request?.method || 'GET').toUpperCase(),
      url: String(request ? request.url : new URL(String(input))),
      headers: init?.body ? {...callerHeaders, 'content-length': getBodyContentLength(init.body)} : callerHeaders,
    });
    const headers = new Headers(callerHeaders);
    for (const [name, value] of Object.entries(signature)) headers.set(name, value);
    return wrapped(input, {...init, headers});
  };
}

const textHeaders = (entries: Iterable<readonly [string, unknown]>) =>
  Object.fromEntries(Array.from(entries, ([name, value]) => [name, String(value)]));

/** Returns the length in bytes, or "" if it isn't known yet, as for a form. */
export function getBodyContentLength(body: unknown): string {
  if (typeof body === 'string') return String(new TextEncoder().encode(body).length);
  if (body instanceof Blob) return String(body.size);
  if (body instanceof ArrayBuffer || ArrayBuffer.isView(body)) return String(body.byteLength);
  if (body instanceof URLSearchParams) return String(body.toString().length);
  return '';
}
