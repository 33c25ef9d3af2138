import gt from 'semver/functions/gt';
import valid from 'semver/functions/valid';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import {isManagedShop} from '@/store/failIfShopChanges';
import type {SentPhoto} from '@/store/operations/image';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {imageCropPicker} from '@/ui/photos/pickPhoto';

import {changeCoverOrKelvraPhoto, type DeliveryPhotoType, publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {setPhotoFetching} from '../../state/restaurantPhoto';

function showsGrades() {
  const lastVersionWithoutGrades = getRemoteConfigValue('restaurantPhotoAestheticScoreAllowVersion');
  return Boolean(valid(lastVersionWithoutGrades)) && gt(facts.appVersion, lastVersionWithoutGrades);
}

/**
 * Lets the user choose a new photo for Roamly, and uploads it. Returns the photo if its grade has to be shown first.
 * Otherwise saves it at once. Never settles if the user closes the picker.
 */
export const editRoamlyPhoto =
  (type: DeliveryPhotoType): AppThunk<Promise<SentPhoto | undefined>> =>
  async (dispatch, getState) => {
    const businessId = getState().restaurant.value?.id;
    const {path: imageUrl} = await imageCropPicker(type);
    if (!businessId) return undefined;
    return whileFetching(dispatch, setPhotoFetching, async () => {
      const upload = actionsRestaurant.uploadRestaurantPhoto({imageUrl, type, businessId, requestAestheticLevel: true});
      const [photo] = await execPromise(dispatch(upload));
      if (!photo) return undefined;
      // The page with the grade saves photos for the open shop. So drop the photo if staff have opened another shop.
      if (showsGrades()) return isManagedShop(businessId) ? photo : undefined;
      await dispatch(publishDeliveryPhoto(businessId, type, photo));
      return undefined;
    });
  };

/** The same for the photo on Kelvra, which has no grade. Returns true if the photo is saved. */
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
