import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsChain} from '@/store/operations/chain';
import type {SentPhoto} from '@/store/operations/image';
import type {AppThunk} from '@/store/types';

const {SQUARE_PROFILE, COVER} = PHOTO_UPLOAD_TYPE;

/** The photos that customers of the delivery service see: the shop's own, and the one above its page. */
export type DeliveryPhotoType = typeof SQUARE_PROFILE | typeof COVER;

/** Puts a photo among what is known of the shop. Answers whether that worked; tells the user why not. */
export const savePhotoOfShop =
  (change: {id: number; highlightPicture?: object; gallery?: object}): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [result, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate(change)));
    if (failure) showFailure(failure);
    return Boolean(result);
  };

/** Shows customers a photo that was sent before. Answers whether that worked; never fails. */
export const publishShopPhoto =
  (restaurantId: number, type: DeliveryPhotoType, {id}: SentPhoto): AppThunk<Promise<boolean>> =>
  async dispatch => {
    if (type === COVER) return dispatch(savePhotoOfShop({id: restaurantId, highlightPicture: {id}}));
    const request = actionsChain.bindStorePhotoRoamly({photoId: String(id), restaurantId, type});
    const [result] = await execPromise(dispatch(request));
    return Boolean(result);
  };
