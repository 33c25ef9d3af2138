import * as v from '@badrap/valita';

import {dropDirectionMarks, mayHaveDirectionMarks} from '@/base/plainText';
import {orElse, tryRead} from '@/base/shape';
import {withinTime} from '@/base/withinTime';
import {dropEmptyEntries} from '@/base/withoutNulls';
import {isFeatureFlagEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {signer} from '@/device/signer';
import {messageOf} from '@/services/api/failure';
import {TIMEOUT} from '@/services/api/rest';
import {fetchInterceptor} from '@/services/api/signing';
import type {Operation, Send} from '../operation';
import {HttpFailure, NoAnswer} from '../transportFailures';
import {requestBody} from './requestBody';

const serverError = v
  .object({message: orElse(v.string(), ''), extensions: orElse(v.record().nullable(), undefined)})
  .rest(v.unknown());

const answerShape = v.object({
  data: v.unknown().optional(),
  errors: orElse(v.array(orElse(serverError, {message: '', extensions: undefined})), []),
});

function parseAnswer(text: string) {
  try {
    const reviver = mayHaveDirectionMarks(text) ? dropDirectionMarks : undefined;
    return tryRead(answerShape, dropEmptyEntries(JSON.parse(text, reviver)));
  } catch {
    return undefined;
  }
}

function headersOf({headers, accessToken}: Operation) {
  return {
    ...headers,
    authorization: `Bearer ${accessToken}`,
    // By these two a gateway tells its clients apart.
    'apollographql-client-name': 'OMX_APP',
    'apollographql-client-version': facts.appVersion,
  };
}

/** Takes no longer than a REST call, but for an upload, which takes as long as it takes. */
async function exchange(send: typeof fetch, url: string, request: RequestInit) {
  const abort = new AbortController();
  const ask = async () => {
    const response = await send(url, {signal: abort.signal, ...request});
    return {response, text: await response.text()};
  };
  if (request.body instanceof FormData) return ask();
  try {
    return await withinTime(ask(), TIMEOUT, `timeout of ${TIMEOUT}ms exceeded`);
  } finally {
    // A browser sends only so many requests at once: one without an answer would hold up the others for good.
    abort.abort();
  }
}

/** Without a signer, as in browsers, the flag would cut the shop off. It may come behind the first requests of a start. */
const isSigned = () => signer.isPresent() && isFeatureFlagEnabled('dpq.omx-app.artisel.allowed-version');

export function createHttpLink(endpoint: string): Send {
  return async operation => {
    const send = isSigned() ? fetchInterceptor(fetch) : fetch;
    const {body, type} = await requestBody(operation);
    const {response, text} = await exchange(send, `${endpoint}graphql?operationName=${operation.name}`, {
      ...operation.fetchOptions,
      method: 'POST',
      headers: {...headersOf(operation), ...type},
      body,
    }).catch(cause => {
      throw new NoAnswer(messageOf(cause), {cause});
    });
    const answer = parseAnswer(text);
    const {status} = response;
    const traces = {
      requestId: response.headers.get('client-request-id') ?? undefined,
      traceId: response.headers.get('x-b3-traceid') ?? '-',
      sentToken: operation.accessToken,
    };
    if (!response.ok) {
      const message = `Response not successful: Received status code ${status}`;
      throw new HttpFailure(message, status, traces, answer ? answer.errors : text || message);
    }
    if (!answer || (answer.data === undefined && !answer.errors.length)) {
      throw new HttpFailure(`The answer to ${operation.name} can't be read`, status, traces);
    }
    return {data: answer.data, errors: answer.errors, exchange: traces};
  };
}
