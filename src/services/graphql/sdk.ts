import {Kind} from 'graphql/language/kinds';

import {graphqlMutate, graphqlQuery} from './client';
import type {Document} from './document';
import type {operations} from './documents.generated';
import {persistedQueryHashes} from './hashes.generated';

export type SdkOptions = {
  /** False when the caller shows a failure itself, or not at all. */
  showDefaultAlert?: boolean;
};

type Requester = <Data, Variables extends object>(
  document: Document<Data, Variables>,
  variables?: Variables,
  options?: SdkOptions,
) => Promise<Data>;

type Call<Data, Variables> = (
  ...args: Record<string, never> extends Variables
    ? [variables?: Variables, options?: SdkOptions]
    : [variables: Variables, options?: SdkOptions]
) => Promise<Data>;

/** One function for each operation, under the operation's name. */
export type Sdk = {
  [Name in keyof typeof operations]: (typeof operations)[Name] extends Document<infer Data, infer Variables>
    ? Call<Data, Variables>
    : never;
};

export const requester: Requester = async (document, variables, options) => {
  const {readDocument} = await import('./document');
  const {definitions, type} = readDocument(document);
  const count = definitions.filter(({kind}) => kind === Kind.OPERATION_DEFINITION).length;
  if (count !== 1 || definitions[0]?.kind !== Kind.OPERATION_DEFINITION) {
    throw new Error('The document passed to the client must contain a single query or mutation');
  }
  if (type === 'subscription') throw new Error('Subscription requests through SDK interface are not supported');

  const context = {showDefaultAlert: options?.showDefaultAlert};
  const {data} = await (type === 'mutation'
    ? graphqlMutate({mutation: document, variables}, context)
    : graphqlQuery({query: document, variables}, context));
  if (!data) throw new Error('No data presented in the GraphQL response');
  return data;
};

/** The texts load with the first call: no start waits for them. */
async function callByName(name: string, variables?: object, options?: SdkOptions) {
  const {operations} = await import('./documents.generated');
  const document = operations[name as keyof typeof operations] as Document<unknown, object>;
  return requester(document, variables, options);
}

let sdk: Sdk | undefined;

/** The server's operations as plain functions: `getGraphqlSdk().getOrderList({…})`. */
export const getGraphqlSdk = (): Sdk =>
  (sdk ??= Object.fromEntries(
    Object.keys(persistedQueryHashes).map(name => [
      name,
      (variables?: object, options?: SdkOptions) => callByName(name, variables, options),
    ]),
  ) as Sdk);
