/*
 * Records finished GraphQL requests in two logs at once, with success and failure differing only
 * in a flag.
 */
import {userLog} from '@/base/userLog';
import {actionsDebug} from '@/services/api/operations/debug';
import {getStore} from '@/store/current';

type Entry = {message: string; method: 'QUERY' | 'MUTATION'; response: unknown; url: string; variables?: object};

/** Adds the request to the developers' request log, and to the user's activity log. */
function log({message, method, response, url, variables}: Entry, isError: boolean) {
  const request = {url, method, data: variables, timeout: 0};
  getStore().dispatch(actionsDebug.addLogRequest({request, response, isError}));
  // Variables and response go only to the store's log above. This one gets a single line of
  // method, url and message.
  userLog.record(isError ? 'GRAPHQL(FAILED)' : 'GRAPHQL(PASSED)', `${method} ${url} ${message}`);
}

export const logRequestSuccess = (entry: Entry) => log(entry, false);
export const logRequestError = (entry: Entry) => log(entry, true);
