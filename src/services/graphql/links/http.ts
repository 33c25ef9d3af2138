import {z} from 'zod';

import {isFeatureFlagEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {fetchInterceptor} from '@/services/api/signing';

import {HttpFailure} from '../failures';
import type {Operation, Send} from '../operation';
import {requestBody} from './requestBody';

const serverError = z.looseObject({
  message: z.string().catch(''),
  extensions: z.looseObject({code: z.unknown().optional()}).nullish().catch(undefined),
});

const answerShape = z.looseObject({
  data: z.unknown().optional(),
  errors: z.array(serverError.catch({message: '', extensions: undefined})).catch([]),
});

function parseAnswer(text: string) {
  try {
    return answerShape.safeParse(JSON.parse(text)).data;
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

export function createHttpLink(endpoint: string): Send {
  // Chosen at the first request and kept: the flag's later changes reach a new chain only.
  let send: typeof fetch | undefined;

  return async operation => {
    send ??= isFeatureFlagEnabled('dpq.omx-app.artisel.allowed-version') ? fetchInterceptor(fetch) : fetch;
    const {body, type} = await requestBody(operation);
    const response = await send(`${endpoint}graphql?operationName=${operation.name}`, {
      ...operation.fetchOptions,
      method: 'POST',
      headers: {...headersOf(operation), ...type},
      body,
    });

    const text = await response.text();
    const answer = parseAnswer(text);
    const {status} = response;
    const exchange = {
      requestId: response.headers.get('client-request-id') ?? undefined,
      traceId: response.headers.get('x-b3-traceid') ?? '-',
      sentToken: operation.accessToken,
    };
    if (!response.ok) {
      const message = `Response not successful: Received status code ${status}`;
      throw new HttpFailure(message, status, exchange, answer ? answer.errors : text || message);
    }
    if (!answer || (answer.data === undefined && !answer.errors.length)) {
      throw new HttpFailure(`The answer to ${operation.name} can't be read`, status, exchange);
    }
    return {data: answer.data, errors: answer.errors, exchange};
  };
}
