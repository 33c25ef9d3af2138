import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsChain} from '@/store/operations/chain';
import type {SentPhoto} from '@/store/operations/image';
import type {AppThunk} from '@/store/types';

const {SQUARE_PROFILE, COVER} = PHOTO_UPLOAD_TYPE;

/** A photo on Roamly, where customers order: the shop's own photo, or the cover photo at the top of its page. */
export type DeliveryPhotoType = typeof SQUARE_PROFILE | typeof COVER;

/**
 * Changes the cover photo (`highlightPicture`) or the photo on Kelvra (`gallery`). Returns true if that worked. If not,
 * the user sees the failure.
 */
export const changeCoverOrKelvraPhoto =
  (change: {id: number; highlightPicture?: object; gallery?: object}): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [result, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate(change)));
    if (failure) showFailure(failure);
    return Boolean(result);
  };

/** Shows an uploaded photo on Roamly. Returns true if that worked. Never fails. */
export const publishDeliveryPhoto =
  (restaurantId: number, type: DeliveryPhotoType, {id}: SentPhoto): AppThunk<Promise<boolean>> =>
  async dispatch => {
    if (type === COVER) return dispatch(changeCoverOrKelvraPhoto({id: restaurantId, highlightPicture: {id}}));
    const request = actionsChain.bindStorePhotoRoamly({photoId: String(id), restaurantId, type});
    const [result] = await execPromise(dispatch(request));
    return Boolean(result);
  };
