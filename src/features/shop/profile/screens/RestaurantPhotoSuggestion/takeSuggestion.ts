import {isAxiosError} from 'axios';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {setPhotoFetching} from '../../state/restaurantPhoto';

const type = PHOTO_UPLOAD_TYPE.SQUARE_PROFILE;

/** Uploads a suggested picture, and makes it the shop's photo. Continues after the suggestions have closed. */
export const takeSuggestion =
  (businessId: number, imageUrl: string): AppThunk<Promise<void>> =>
  async dispatch => {
    const upload = actionsRestaurant.uploadRestaurantPhoto({imageUrl, type, businessId, requestAestheticLevel: true});
    const [photo, failure] = await execPromise(dispatch(upload));
    if (!photo) {
      // The user has seen the server's errors already. Other failures come from the browser, which may not be allowed
      // to read the picture.
      if (!isAxiosError(failure)) dispatch(actionsAlert.tellUnable());
      return;
    }
    await whileFetching(dispatch, setPhotoFetching, () => dispatch(publishDeliveryPhoto(businessId, type, photo)));
  };
