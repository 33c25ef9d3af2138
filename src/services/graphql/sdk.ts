import {Kind} from 'graphql/language/kinds';

import {graphqlMutate, graphqlQuery} from './client';
import {type Document, readDocument} from './document';
import {operations} from './documents.generated';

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

export function getSdk(request: Requester): Sdk {
  const calls = Object.entries<string>(operations).map(([name, document]) => [
    name,
    (variables?: object, options?: SdkOptions) => request(document, variables, options),
  ]);
  return Object.fromEntries(calls);
}

let sdk: Sdk | undefined;

/** The server's operations as plain functions: `getGraphqlSdk().getOrderList({…})`. */
export const getGraphqlSdk = (): Sdk => (sdk ??= getSdk(requester));
