import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetRestaurntSuggestionPhotoQueryVariables} from '@/services/graphql/types.generated';
import {customToast} from '@/ui/customToast';

import {failIfShopChanges} from '../failIfShopChanges';
import {hasPermissionInNamespace} from '../permissionSelectors';
import {selectUserId} from '../selectUserId';
import {eventRestaurantPhotoSuggestion, type PhotoSuggestions} from '../state/restaurantPhotoSuggestion';
import type {AppThunk, RootState} from '../types';
import {whileFetching} from '../whileFetching';
import {actionsStorage} from './storage';

/** Number of dismissals after which the toast never shows again for a shop. */
const MAX_DISMISSALS = 3;
/** Days without the toast after each dismissal. */
const PAUSE_DAYS = 3;
/** Stored in place of the number of dismissals once the user has changed the photo, or refused the suggested ones. */
const NEVER_AGAIN = -1;

/** True if the toast should suggest a better photo for this shop. `businessId`: the id of the managed shop. */
function isToastDue(state: RootState, businessId: number): boolean {
  const publicId = state.restaurant.value?.businessInformation?.publicId;
  if (!publicId || !getRemoteConfigValue('restaurantPhotoSuggestionRID').includes(publicId)) return false;
  if (!hasPermissionInNamespace(state, 'EMPLOYEE_EMPLOYEE')) return false;

  const dismissals = state.storage.photoSuggestionDismissCount[businessId] ?? 0;
  if (dismissals === NEVER_AGAIN || dismissals >= MAX_DISMISSALS) return false;
  const lastDismissal = state.storage.photoSuggestionDismissDate[businessId];
  return !lastDismissal || dateLib().diff(lastDismissal, 'day') >= PAUSE_DAYS;
}

export async function getRestaurntSuggestionPhoto(
  variables: GetRestaurntSuggestionPhotoQueryVariables,
): Promise<PhotoSuggestions | undefined> {
  const {my} = await getGraphqlSdk().getRestaurntSuggestionPhoto(variables);
  return my?.businessPreviewPhoto?.entities;
}

const dismissToast =
  (businessId: number): AppThunk =>
  (dispatch, getState) => {
    const {photoSuggestionDismissCount: counts, photoSuggestionDismissDate: dates} = getState().storage;
    const count = (counts?.[businessId] ?? 0) + 1;
    const today = dateLib().startOf('day').toDate();
    fireAndForget(dispatch(actionsStorage.set('photoSuggestionDismissCount', {...counts, [businessId]: count})));
    fireAndForget(dispatch(actionsStorage.set('photoSuggestionDismissDate', {...dates, [businessId]: today})));
    dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(false));
    customToast.hide();
  };

export const actionsRestaurantPhotoSuggestion = {
  getSuggestion:
    (restaurantId: number): AppThunk<Promise<PhotoSuggestions | undefined>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const suggestions = await whileFetching(dispatch, eventRestaurantPhotoSuggestion.isFetching, () =>
        failIfShopChanges(() => getRestaurntSuggestionPhoto({userId, restaurantId})),
      );
      if (!suggestions) return;
      // On other pages, the toast could cover the button that accepts an order.
      if (getCurrentRoute() === 'manageBranch') {
        dispatch(actionsRestaurantPhotoSuggestion.calculateToastBanner(restaurantId));
      }
      dispatch(eventRestaurantPhotoSuggestion.setRestaurantPhotoSuggestion(suggestions));
      return suggestions;
    },

  /** Shows the toast if it is due for this shop. */
  calculateToastBanner:
    (businessId: number): AppThunk =>
    (dispatch, getState) => {
      if (!isToastDue(getState(), businessId)) return;
      dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(true));
      customToast.show({type: 'restaurantLogoToast', position: 'bottom'});
    },

  /** The user has closed the toast. */
  dimissPhotoSuggestion: dismissToast,

  /** The user has opened the suggestions, which also counts as a dismissal. */
  acceptPhotoSuggestion: dismissToast,

  /** The user has changed the photo, or refused the suggested ones. The toast never shows again for this shop. */
  changedPhotoSuggestion:
    (businessId: number): AppThunk =>
    (dispatch, getState) => {
      const counts = {...getState().storage.photoSuggestionDismissCount, [businessId]: NEVER_AGAIN};
      fireAndForget(dispatch(actionsStorage.set('photoSuggestionDismissCount', counts)));
      dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(false));
    },
};
