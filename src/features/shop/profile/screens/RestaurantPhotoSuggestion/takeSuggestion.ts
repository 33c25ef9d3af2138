import {isAxiosError} from 'axios';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {publishShopPhoto} from '../../photos/deliveryPhotos';
import {setPhotoFetching} from '../../state/restaurantPhoto';

const type = PHOTO_UPLOAD_TYPE.SQUARE_PROFILE;

/**
 * Makes a suggested picture the shop's photo. Continues after its screen has closed, and the photo page shows a spinner
 * meanwhile.
 */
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
    await whileFetching(dispatch, setPhotoFetching, () => dispatch(publishShopPhoto(businessId, type, photo)));
  };
