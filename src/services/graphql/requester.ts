/*
 * Runs a GraphQL document through the client and returns its bare data, or throws. The document is
 * checked before anything is sent, and its type then decides between the mutation and the query
 * call. Calls by name take the same path once the document is looked up.
 */
import {Kind} from 'graphql/language/kinds';

import {graphqlMutate, graphqlQuery} from './client';
import {type Document, readDocument} from './document';
import {operations} from './documents.generated';
import type {SdkOptions} from './sdk';

type Requester = <Data, Variables extends object>(
  document: Document<Data, Variables>,
  variables?: Variables,
  options?: SdkOptions,
) => Promise<Data>;

/** Sends a document with a single operation, and returns the data of the response. */
export const requester: Requester = async (document, variables, options) => {
  const {definitions, type} = readDocument(document);
  const operationCount = definitions.filter(({kind}) => kind === Kind.OPERATION_DEFINITION).length;
  const startsWithOperation = definitions[0]?.kind === Kind.OPERATION_DEFINITION;
  // Fragments may follow the operation but not precede it: [operation, fragment] passes, while
  // [fragment, operation] and two operations throw.
  if (operationCount !== 1 || !startsWithOperation) {
    throw new Error('The document passed to the client must contain a single query or mutation');
  }
  if (type === 'subscription') throw new Error('Subscription requests through SDK interface are not supported');

  const sdkOptions = {showDefaultAlert: options?.showDefaultAlert};
  const {data} = await (type === 'mutation'
    ? graphqlMutate({mutation: document, variables}, sdkOptions)
    : graphqlQuery({query: document, variables}, sdkOptions));
  if (!data) throw new Error('No data presented in the GraphQL response');
  return data;
};

/** Sends the operation with this name, such as "getOrderList". */
export function callByName(name: string, variables?: object, options?: SdkOptions) {
  // The cast turns off the compiler's check of `name`, so callers must pass a key of `operations`.
  const document = operations[name as keyof typeof operations] as Document<unknown, object>;
  return requester(document, variables, options);
}
