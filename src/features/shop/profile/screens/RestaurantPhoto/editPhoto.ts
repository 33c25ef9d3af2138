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
import type {PhotoType} from '@/ui/photos/limits';
import {imageCropPicker} from '@/ui/photos/pickPhoto';

import {changeProfilePhoto, type DeliveryPhotoType, publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {setPhotoFetching} from '../../state/restaurantPhoto';

function showsGrades() {
  const lastVersionWithoutGrades = getRemoteConfigValue('restaurantPhotoAestheticScoreAllowVersion');
  return Boolean(valid(lastVersionWithoutGrades)) && gt(facts.appVersion, lastVersionWithoutGrades);
}

/**
 * Lets the user choose a photo, uploads it, and passes it to `onUploaded`, with the shop that was managed at the press.
 * Never settles if the user closes the picker.
 */
const uploadNewPhoto =
  <Result>(
    type: PhotoType,
    requestAestheticLevel: boolean,
    onUploaded: (photo: SentPhoto, businessId: number) => Promise<Result>,
  ): AppThunk<Promise<Result | undefined>> =>
  async (dispatch, getState) => {
    const businessId = getState().restaurant.value?.id;
    const {path} = await imageCropPicker(type);
    if (!path || !businessId) return undefined;
    return whileFetching(dispatch, setPhotoFetching, async () => {
      const upload = actionsRestaurant.uploadRestaurantPhoto({imageUrl: path, type, businessId, requestAestheticLevel});
      const [photo] = await execPromise(dispatch(upload));
      return photo && (await onUploaded(photo, businessId));
    });
  };

/** Uploads a new photo for Roamly. Returns the photo if its grade has to be shown first. Otherwise saves it at once. */
export const editDeliveryPhoto =
  (type: DeliveryPhotoType): AppThunk<Promise<SentPhoto | undefined>> =>
  dispatch =>
    dispatch(
      uploadNewPhoto(type, true, async (photo, businessId) => {
        // The page with the grade saves the photo for the managed shop. Staff may have opened another one by now.
        if (showsGrades()) return isManagedShop(businessId) ? photo : undefined;
        await dispatch(publishDeliveryPhoto(businessId, type, photo));
        return undefined;
      }),
    );

/** Changes the photo on Kelvra. Returns true if that worked. */
export const editGuidePhoto = (): AppThunk<Promise<boolean | undefined>> => dispatch =>
  dispatch(
    uploadNewPhoto(PHOTO_UPLOAD_TYPE.PROFILE, false, ({id: photoId}, id) =>
      dispatch(changeProfilePhoto({id, gallery: {defaultPhoto: {id: photoId}}})),
    ),
  );
