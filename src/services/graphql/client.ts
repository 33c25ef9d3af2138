import {isRecord} from '@/base/shape';
import {settle, showFailure} from '@/base/showFailure';
import {createSameUserCheck, endExpiredSession, isCurrentSession} from '@/services/api/sessionEnd';
import {getStore} from '@/store/current';

import {type Document, readDocument} from './document';
import {currentGateway} from './endpoint';
import {exchangeOf, handleError} from './errors';
import {createAuthMiddleware} from './links/auth';
import {errorLink} from './links/error';
import {createHttpLink} from './links/http';
import {createPersistedQuery} from './links/persistedQuery';
import {typenameLink} from './links/typename';
import type {CustomContext, Exchange, Link, Operation, Send} from './operation';
import {logRequestError, logRequestSuccess} from './requestLog';
import {AnsweredErrors, NoOutcome} from './transportFailures';

type Options<Variables> = {variables?: Variables; context?: Pick<Operation, 'fetchOptions'>};

export type GraphqlResult<Data> = {data?: Data | null};

function createChain(endpoint: string): Send {
  const links: Link[] = [typenameLink, createPersistedQuery(endpoint), createAuthMiddleware(), errorLink];
  return links.reduceRight<Send>((next, link) => operation => link(operation, next), createHttpLink(endpoint));
}

let chain: {gateway: object; send: Send} | undefined;

function currentChain(): Send {
  const gateway = currentGateway();
  if (chain?.gateway !== gateway) chain = {gateway, send: createChain(gateway.domain)};
  return chain.send;
}

async function send(operation: Operation, isToTell: boolean) {
  const {data, errors, exchange} = await currentChain()(operation);
  if (errors[0]) throw new AnsweredErrors(errors[0], exchange);
  // Whoever tells the failures of a change also knows what nothing means: an order's status only shows later then.
  if (operation.type === 'mutation' && isToTell) checkOutcome(data, exchange);
  return data;
}

function checkOutcome(data: unknown, exchange: Exchange) {
  for (const outcome of isRecord(data) ? Object.values(data) : [data]) {
    if (!isRecord(outcome)) throw new NoOutcome({message: 'No data presented in the GraphQL response'}, exchange);
  }
}

async function call<Data, Variables extends object>(
  method: 'QUERY' | 'MUTATION',
  document: Document<Data, Variables>,
  {variables, context}: Options<Variables>,
  customContext?: CustomContext,
): Promise<GraphqlResult<Data>> {
  const {text, name, type} = readDocument(document);
  const entry = {method, url: name ?? 'Unknown', variables};
  const isStillSignedIn = createSameUserCheck();
  const isToTell = customContext?.showDefaultAlert ?? type === 'mutation';
  try {
    const data = await send({name, type, text, variables: variables ?? {}, ...context, customContext}, isToTell);
    // What the schema says the server answers.
    const result = {data: data as Data | null};
    logRequestSuccess({...entry, message: 'success', response: result});
    return result;
  } catch (failure) {
    const error = handleError(failure, name);
    logRequestError({...entry, message: `${error.message}\nV${error.appVersion}\n${error.time}`, response: error});
    // A late answer to an earlier session must not end this one.
    const {sentToken} = exchangeOf(failure);
    const endsSession = error.statusCode === '401' && isCurrentSession(sentToken);
    const isHere = isStillSignedIn() && !endsSession;
    // A device without a push token has "" after this, and null after a refused REST call.
    if (endsSession) endExpiredSession(getStore().getState().pushToken ?? '');
    // Whoever has been signed out reads that at the login.
    if (sentToken && !isHere) settle(error);
    if (isToTell && isHere) showFailure(error);
    throw error;
  }
}

/** Every call reaches the server: nothing is cached. Fails with a `THandleErrorResponse`. */
export const graphqlQuery = <Data, Variables extends object>(
  {query, ...options}: {query: Document<Data, Variables>} & Options<Variables>,
  customContext?: CustomContext,
) => call('QUERY', query, options, customContext);

export const graphqlMutate = <Data, Variables extends object>(
  {mutation, ...options}: {mutation: Document<Data, Variables>} & Options<Variables>,
  customContext?: CustomContext,
) => call('MUTATION', mutation, options, customContext);
