import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsChain} from '@/store/operations/chain';
import type {SentPhoto} from '@/store/operations/image';
import type {AppThunk} from '@/store/types';

const {SQUARE_PROFILE, COVER} = PHOTO_UPLOAD_TYPE;

/** The shop's own photo, and the cover photo at the top of its page in the customers' app. */
export type DeliveryPhotoType = typeof SQUARE_PROFILE | typeof COVER;

/** Saves a photo in the shop's profile. Returns true if that worked. If not, the user sees the failure. */
export const savePhotoOfShop =
  (change: {id: number; highlightPicture?: object; gallery?: object}): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [result, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate(change)));
    if (failure) showFailure(failure);
    return Boolean(result);
  };

/** Makes an uploaded photo the shop's photo or cover. Returns true if that worked. Never fails. */
export const publishShopPhoto =
  (restaurantId: number, type: DeliveryPhotoType, {id}: SentPhoto): AppThunk<Promise<boolean>> =>
  async dispatch => {
    if (type === COVER) return dispatch(savePhotoOfShop({id: restaurantId, highlightPicture: {id}}));
    const request = actionsChain.bindStorePhotoRoamly({photoId: String(id), restaurantId, type});
    const [result] = await execPromise(dispatch(request));
    return Boolean(result);
  };
