import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import type {Business} from '@/store/business';
import {saveShopProfile} from '@/store/operations/shopForm';
import type {AppThunk} from '@/store/types';
import {publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {type BasicForm, fillBasicForm, toBasicInput} from './basicForm';
import {showSaveFailure} from './showSaveFailure';

type Options = {
  /** The form's `useId()`. */
  formId: string;
  /** The shop with which the form was filled. */
  opened: Business;
  form: BasicForm;
  isTranslated: boolean;
  isPharmacy: boolean;
};

/**
 * Saves the fields that the user has changed. Other fields stay as colleagues have saved them. After a failure, shows
 * why and returns false. Ignores whether the shop's own photo was saved.
 */
export const saveBasic =
  ({formId, opened, form, isTranslated, isPharmacy}: Options): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const {squarePhotoId} = form;
    if (squarePhotoId && squarePhotoId !== opened.squarePhoto?.id)
      await dispatch(publishDeliveryPhoto(opened.id, PHOTO_UPLOAD_TYPE.SQUARE_PROFILE, {id: squarePhotoId}));
    const update = saveShopProfile({
      formId,
      opened,
      edited: toBasicInput(opened.id, form),
      toRequest: shop => toBasicInput(shop.id, fillBasicForm(shop, isTranslated)),
    });
    const [, failure] = await execPromise(dispatch(update));
    if (failure) dispatch(showSaveFailure(failure, opened, isPharmacy));
    return !failure;
  };
