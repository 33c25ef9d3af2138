import gt from 'semver/functions/gt';
import valid from 'semver/functions/valid';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import type {SentPhoto} from '@/store/operations/image';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {imageCropPicker} from '@/ui/photos/pickPhoto';

import {changeCoverOrKelvraPhoto, type DeliveryPhotoType, publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {setPhotoFetching} from '../../state/restaurantPhoto';

/** True if the user sees the grade of a new photo on Roamly before it is saved. */
export function showsGrades() {
  const lastVersionWithoutGrades = getRemoteConfigValue('restaurantPhotoAestheticScoreAllowVersion');
  return Boolean(valid(lastVersionWithoutGrades)) && gt(facts.appVersion, lastVersionWithoutGrades);
}

/** Uploads a new photo for Roamly, with a request to grade it. */
export const uploadRoamlyPhoto =
  (businessId: number, type: DeliveryPhotoType, imageUrl: string): AppThunk<Promise<SentPhoto>> =>
  dispatch =>
    whileFetching(dispatch, setPhotoFetching, () =>
      dispatch(actionsRestaurant.uploadRestaurantPhoto({imageUrl, type, businessId, requestAestheticLevel: true})),
    );

/** Saves an uploaded photo. If `showsGrades` is true, the page with the grade does so. */
export const saveRoamlyPhoto =
  (businessId: number, type: DeliveryPhotoType, photo: SentPhoto): AppThunk<Promise<unknown>> =>
  dispatch =>
    whileFetching(dispatch, setPhotoFetching, () => dispatch(publishDeliveryPhoto(businessId, type, photo)));

/**
 * Lets the user choose a new photo for Kelvra, and saves it. Returns true if the photo is saved. Never settles if the
 * user closes the picker.
 */
export const editKelvraPhoto = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const type = PHOTO_UPLOAD_TYPE.PROFILE;
  const businessId = getState().restaurant.value?.id;
  const {path: imageUrl} = await imageCropPicker(type);
  if (!businessId) return false;
  return whileFetching(dispatch, setPhotoFetching, async () => {
    const upload = actionsRestaurant.uploadRestaurantPhoto({imageUrl, type, businessId, requestAestheticLevel: false});
    const [photo] = await execPromise(dispatch(upload));
    if (!photo) return false;
    return dispatch(changeCoverOrKelvraPhoto({id: businessId, gallery: {defaultPhoto: {id: photo.id}}}));
  });
};
