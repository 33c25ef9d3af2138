import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';

import {showFailure} from './showFailure';

/**
 * Waits for a dispatched operation and gives [value, null], or [null, failure]. Never fails itself.
 * Shows the API error popup for failed GraphQL calls once the flag has taken that from the client.
 */
export async function execAsyncAction<Value>(result: Promise<Value>): Promise<[Value, null] | [null, unknown]> {
  try {
    return [await result, null];
  } catch (failure) {
    if (getRefactorShowErrorPopupLogicEnabled()) showFailure(failure);
    return [null, failure];
  }
}
