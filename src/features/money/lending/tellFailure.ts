import {errorMessage} from '@/services/api/errorMessage';
import {selectApiError} from '@/services/api/state/errorPopup';
import {getStore} from '@/store/current';

/** Most failed calls have told of themselves, with what support needs to know. Tells of what else went wrong. */
export function tellFailure(failure: unknown) {
  if (!selectApiError(getStore().getState())) errorMessage(failure);
}
