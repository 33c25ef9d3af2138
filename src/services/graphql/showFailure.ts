import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {getStore} from '@/store/current';

import {mapErrorToAlert, THandleErrorResponse} from './errors';

/** Tells of a failed GraphQL call whose own alert was switched off. */
export function showFailure(failure: unknown) {
  if (!(failure instanceof THandleErrorResponse)) return;
  getStore().dispatch(actionsErrorPopup.showApiErrorPopup(mapErrorToAlert(failure)));
}
