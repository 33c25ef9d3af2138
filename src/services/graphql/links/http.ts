import * as v from '@badrap/valita';

import {dropDirectionMarks, mayHaveDirectionMarks} from '@/base/plainText';
import {tryRead, withFallback} from '@/base/shape';
import {withinTime} from '@/base/withinTime';
import {removeNullEntries} from '@/base/withoutNulls';
import {isFeatureFlagEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {signer} from '@/device/signer';
import {messageOf} from '@/services/api/failure';
import {TIMEOUT} from '@/services/api/rest';
import {fetchInterceptor} from '@/services/api/signing';
import type {GraphqlResponse, Operation, Send} from '../operation';
import {HttpFailure, NoAnswer} from '../transportFailures';
import {requestBody} from './requestBody';

const serverError = v
  .object({message: withFallback(v.string(), ''), extensions: withFallback(v.record().nullable(), undefined)})
  .rest(v.unknown());

const responseSchema = v.object({
  data: v.unknown().optional(),
  errors: withFallback(v.array(withFallback(serverError, {message: '', extensions: undefined})), []),
});

/**
 * Returns `undefined` if the text isn't a JSON object. Removes invisible characters that change the direction of
 * writing: they could make a name look like another.
 */
function parseResponse(text: string) {
  try {
    const reviver = mayHaveDirectionMarks(text) ? dropDirectionMarks : undefined;
    return tryRead(responseSchema, removeNullEntries(JSON.parse(text, reviver)));
  } catch {
    return undefined;
  }
}

function headersOf({headers, accessToken}: Operation) {
  return {
    ...headers,
    authorization: `Bearer ${accessToken}`,
    // The gateway identifies its clients by these two headers.
    'apollographql-client-name': 'OMX_APP',
    'apollographql-client-version': facts.appVersion,
  };
}

/** Sends a request, and returns the response with its text. Fails after `TIMEOUT`, but uploads have no timeout. */
async function sendRequest(send: typeof fetch, url: string, request: RequestInit) {
  const abort = new AbortController();
  const fetchAll = async () => {
    const response = await send(url, {signal: abort.signal, ...request});
    return {response, text: await response.text()};
  };
  if (request.body instanceof FormData) return fetchAll();
  try {
    return await withinTime(fetchAll(), TIMEOUT, `timeout of ${TIMEOUT}ms exceeded`);
  } finally {
    // Browsers limit the requests in flight: one without a response would block others for good.
    abort.abort();
  }
}

/**
 * Checked for each request, since the flag may load after the first ones. Browsers have no signer, and send unsigned.
 */
const isSigned = () => signer.isPresent() && isFeatureFlagEnabled('dpq.omx-app.artisel.allowed-version');

/** Throws an `HttpFailure` if the status is an error, or if the text isn't a GraphQL response. */
function readResponse({ok, status, headers}: Response, text: string, operation: Operation): GraphqlResponse {
  const parsed = parseResponse(text);
  const exchange = {
    requestId: headers.get('client-request-id') ?? undefined,
    traceId: headers.get('x-b3-traceid') ?? '-',
    sentToken: operation.accessToken,
  };
  if (!ok) {
    const message = `Response not successful: Received status code ${status}`;
    const errorBody = parsed ? parsed.errors : text || message;
    throw new HttpFailure(message, status, exchange, errorBody);
  }
  const isReadable = parsed && (parsed.data !== undefined || parsed.errors.length > 0);
  if (!isReadable) {
    throw new HttpFailure(`The answer to ${operation.name} can't be read`, status, exchange);
  }
  return {data: parsed.data, errors: parsed.errors, exchange};
}

/** Sends the operation to the gateway, and reads the response. */
export function createHttpLink(endpoint: string): Send {
  return async operation => {
    const send = isSigned() ? fetchInterceptor(fetch) : fetch;
    const {body, bodyHeaders} = await requestBody(operation);
    const {response, text} = await sendRequest(send, `${endpoint}graphql?operationName=${operation.name}`, {
      ...operation.fetchOptions,
      method: 'POST',
      headers: {...headersOf(operation), ...bodyHeaders},
      body,
    }).catch(cause => {
      throw new NoAnswer(messageOf(cause), {cause});
    });
    return readResponse(response, text, operation);
  };
}
