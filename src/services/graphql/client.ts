import {isRecord} from '@/base/shape';
import {markFailureHandled, showFailure} from '@/base/showFailure';
import {createSameUserCheck, endExpiredSession, isCurrentSession} from '@/services/api/sessionEnd';
import {getStore} from '@/store/current';

import {type Document, readDocument} from './document';
import {currentGateway} from './endpoint';
import {exchangeOf, handleError} from './handleError';
import {createAuthLink} from './links/auth';
import {errorLink} from './links/error';
import {createHttpLink} from './links/http';
import {createPersistedQuery} from './links/persistedQuery';
import {typenameLink} from './links/typename';
import type {Exchange, Link, Operation, Send} from './operation';
import {logRequestError, logRequestSuccess} from './requestLog';
import type {SdkOptions} from './sdk';
import {EmptyResult, ErrorsInResponse} from './transportFailures';

type Options<Variables> = {variables?: Variables; context?: Pick<Operation, 'fetchOptions'>};

export type GraphqlResult<Data> = {data?: Data | null};

/** Each link may change the operation, or send it again. */
function createChain(endpoint: string): Send {
  const links: Link[] = [typenameLink, createPersistedQuery(endpoint), createAuthLink(), errorLink];
  return links.reduceRight<Send>((next, link) => operation => link(operation, next), createHttpLink(endpoint));
}

let chain: {gateway: object; send: Send} | undefined;

function currentChain(): Send {
  const gateway = currentGateway();
  if (chain?.gateway !== gateway) chain = {gateway, send: createChain(gateway.domain)};
  return chain.send;
}

async function send(operation: Operation, showsFailure: boolean) {
  const {data, errors, exchange} = await currentChain()(operation);
  if (errors[0]) throw new ErrorsInResponse(errors[0], exchange);
  // A mutation without a result is a failure, which the error popup shows. If the caller has switched the popup off, it
  // has to check the result itself: for example, the server may accept an order's new status, but store it later.
  if (operation.type === 'mutation' && showsFailure) failIfEmpty(data, exchange);
  return data;
}

function failIfEmpty(data: unknown, exchange: Exchange) {
  const results = isRecord(data) ? Object.values(data) : [data];
  if (!results.every(isRecord)) throw new EmptyResult(exchange);
}

async function call<Data, Variables extends object>(
  method: 'QUERY' | 'MUTATION',
  document: Document<Data, Variables>,
  {variables, context}: Options<Variables>,
  customContext?: SdkOptions,
): Promise<GraphqlResult<Data>> {
  const {text, name, type} = readDocument(document);
  const entry = {method, url: name ?? 'Unknown', variables};
  const isSameUser = createSameUserCheck();
  const showsFailure = customContext?.showDefaultAlert ?? type === 'mutation';
  try {
    const data = await send({name, type, text, variables: variables ?? {}, ...context}, showsFailure);
    // The type comes from the server's schema, and isn't checked.
    const result = {data: data as Data | null};
    logRequestSuccess({...entry, message: 'success', response: result});
    return result;
  } catch (failure) {
    const error = handleError(failure, name);
    logRequestError({...entry, message: `${error.message}\nV${error.appVersion}\n${error.time}`, response: error});
    const {sentToken} = exchangeOf(failure);
    // A late 401 of an earlier session must not end the present one.
    if (error.statusCode === '401' && isCurrentSession(sentToken)) {
      // An unknown push token becomes "" here. Other sign-outs leave it null, but the app treats both alike.
      endExpiredSession(getStore().getState().pushToken ?? '');
      // No popup has to show this failure: the login page says that the session has ended.
      throw markFailureHandled(error);
    }
    // No popup has to show a failure after the sign-out.
    const hasSignedOut = !isSameUser();
    if (hasSignedOut && sentToken) markFailureHandled(error);
    if (!hasSignedOut && showsFailure) showFailure(error);
    throw error;
  }
}

/** Sends a query. Responses aren't cached. Throws a `THandleErrorResponse`. */
export const graphqlQuery = <Data, Variables extends object>(
  {query, ...options}: {query: Document<Data, Variables>} & Options<Variables>,
  customContext?: SdkOptions,
) => call('QUERY', query, options, customContext);

/** Sends a mutation. Throws a `THandleErrorResponse`. */
export const graphqlMutate = <Data, Variables extends object>(
  {mutation, ...options}: {mutation: Document<Data, Variables>} & Options<Variables>,
  customContext?: SdkOptions,
) => call('MUTATION', mutation, options, customContext);
