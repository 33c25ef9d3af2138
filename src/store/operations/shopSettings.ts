import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  BusinessSettingUpdateMutation,
  RestaurantInformationUpdateMutation,
  RestaurantSettingUpdateMutation,
} from '@/services/graphql/types.generated';
import type {Business} from '../business';
import {omitEmptyDeep} from '../omitEmptyDeep';
import type {ResponsePart} from '../responsePart';
import {required} from '../serverAnswer';
import {eventChain} from '../state/chain';
import type {AppThunk} from '../types';
import {whileFetching} from '../whileFetching';
import {updateAndReloadBusiness} from './reloadBusiness';

/** The id of a shop, and its changed fields. */
type Change<Id extends string> = {[field in Id]: number} & {[field: string]: unknown};

/**
 * Saves changed fields of a shop's profile. Empty fields aren't sent, so the server keeps their value. But if the user
 * has emptied a text that `before` has, "" is sent, which deletes the text.
 */
export async function sendBusinessInformation(input: Change<'id'>, before?: Business['businessInformation']) {
  const restaurantInformation = omitEmptyDeep(input, before);
  const response = await getGraphqlSdk().restaurantInformationUpdate(
    {in: {restaurantInformation}},
    {showDefaultAlert: false},
  );
  return required(response.restaurantInformationUpdate);
}

/** Sets an uploaded photo as the shop's picture in Roamly, the app of the customers. */
export const bindStorePhotoRoamly =
  ({type, restaurantId, photoId}: {type: string; restaurantId: number; photoId: string}): AppThunk<Promise<unknown>> =>
  (dispatch, _getState, {api}) => {
    const form = new FormData();
    form.append('type', type);
    form.append('restaurantId', String(restaurantId));
    form.append('photoId', photoId);
    return dispatch(updateAndReloadBusiness(restaurantId, () => api.bindStorePhotoRoamly(form)));
  };

/** Saves settings of the bill, such as VAT. */
export const restaurantSettingUpdate =
  (
    input: Change<'restaurantId'>,
  ): AppThunk<Promise<ResponsePart<RestaurantSettingUpdateMutation, ['restaurantSettingUpdate']>>> =>
  dispatch =>
    dispatch(
      updateAndReloadBusiness(input.restaurantId, async () =>
        required((await getGraphqlSdk().restaurantSettingUpdate({in: input})).restaurantSettingUpdate),
      ),
    );

/** Saves settings such as how orders are accepted, and the contact details. */
export const businessSettingUpdate =
  (input: Change<'id'>): AppThunk<Promise<BusinessSettingUpdateMutation>> =>
  dispatch =>
    dispatch(updateAndReloadBusiness(input.id, () => getGraphqlSdk().businessSettingUpdate({in: input})));

/** Saves the shop's profile. Shows no error popup: the caller shows the failure. */
export const restaurantInformationUpdate =
  (
    input: Change<'id'>,
    before?: Business['businessInformation'],
  ): AppThunk<Promise<ResponsePart<RestaurantInformationUpdateMutation, ['restaurantInformationUpdate']>>> =>
  dispatch =>
    whileFetching(dispatch, eventChain.isFetching, () =>
      dispatch(updateAndReloadBusiness(input.id, () => sendBusinessInformation(input, before))),
    );
