import {loadSurely} from '@/base/loadSurely';
import {failIfUserChanges} from '@/services/api/sessionEnd';

import type {Document} from './document';
import type {operations} from './documents.generated';

export type SdkOptions = {
  /**
   * Whether a popup tells of a failure at once: of a change by itself, unless the caller tells it or nobody has pressed
   * for it; of a question only where this says so.
   */
  showDefaultAlert?: boolean;
};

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

/** The texts of all operations, and the road to the server, load with the first call: no start waits for them. */
const call = (name: string, variables?: object, options?: SdkOptions) =>
  failIfUserChanges(async () => {
    const {callByName} = await loadSurely(() => import('./requester'));
    return callByName(name, variables, options);
  });

const sdk = new Proxy({} as Sdk, {
  get: (_, name) => (variables?: object, options?: SdkOptions) => call(String(name), variables, options),
});

/** The server's operations as plain functions: `getGraphqlSdk().getOrderList({…})`. */
export const getGraphqlSdk = () => sdk;
