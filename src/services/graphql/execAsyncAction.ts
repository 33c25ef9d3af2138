import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {getStore} from '@/store/current';

import {mapErrorToAlert, THandleErrorResponse} from './errors';

/**
 * Waits for a dispatched operation and gives [value, null], or [null, failure]. Never fails itself.
 * Shows the API error popup for failed GraphQL calls once the flag has taken that from the client.
 */
export async function execAsyncAction<Value>(result: Promise<Value>): Promise<[Value, null] | [null, unknown]> {
  try {
    return [await result, null];
  } catch (failure) {
    if (failure instanceof THandleErrorResponse && getRefactorShowErrorPopupLogicEnabled()) {
      getStore().dispatch(actionsErrorPopup.showApiErrorPopup(mapErrorToAlert(failure)));
    }
    return [null, failure];
  }
}
