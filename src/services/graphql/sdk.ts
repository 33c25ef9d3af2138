import {loadWithRetries} from '@/base/loadWithRetries';
import {failIfUserChanges} from '@/services/api/sessionEnd';

import type {Document} from './document';
import type {operations} from './documents.generated';

export type SdkOptions = {
  /**
   * Whether an error popup shows a failure. By default, only for mutations. Pass false if the caller shows the failure,
   * or if staff haven't started the mutation themselves.
   */
  showDefaultAlert?: boolean;
};

/** The variables may be left out if the operation requires none. */
type Call<Data, Variables> = (
  ...args: Record<string, never> extends Variables
    ? [variables?: Variables, options?: SdkOptions]
    : [variables: Variables, options?: SdkOptions]
) => Promise<Data>;

/** One function for each GraphQL operation. */
export type Sdk = {
  [Name in keyof typeof operations]: (typeof operations)[Name] extends Document<infer Data, infer Variables>
    ? Call<Data, Variables>
    : never;
};

/** The client only loads with the first request, so that the app starts faster. */
const call = (name: string, variables?: object, options?: SdkOptions) =>
  failIfUserChanges(async () => {
    const {callByName} = await loadWithRetries(() => import('./requester'));
    return callByName(name, variables, options);
  });

const sdk = new Proxy({} as Sdk, {
  get: (_, name) => (variables?: object, options?: SdkOptions) => call(String(name), variables, options),
});

/** Returns the server's GraphQL operations as functions: `await getGraphqlSdk().getOrderList({…})`. */
export const getGraphqlSdk = () => sdk;
