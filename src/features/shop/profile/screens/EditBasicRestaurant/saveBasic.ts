import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {saveShopProfile} from '@/store/operations/shopForm';
import type {AppThunk} from '@/store/types';
import {publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {type BasicForm, fillBasicForm, toBasicInput} from './basicForm';

/**
 * Says that only support can change a shop to a pharmacy, or a pharmacy to another shop. `isPharmacy`: true if the shop
 * is a pharmacy now.
 */
const showPharmacyRefusal =
  (restaurant: Business, isPharmacy: boolean): AppThunk =>
  dispatch => {
    const popup = `my_restaurant.${isPharmacy ? 'martPharmacyCategoryPopup' : 'otherToPharmacyCategoryPopup'}` as const;
    const knowsUseCase = isFeatureFlagEnabled('dpq.omx-app.request-to-change-merchant-category.allowed-version');
    const useCase = knowsUseCase ? 'REQUEST_TO_CHANGE_MERCHANT_CATEGORY' : undefined;
    dispatch(
      actionsErrorPopup.showCustomError({
        title: t(`${popup}.title`),
        description: t(`${popup}.description`),
        buttons: [
          {text: t(`${popup}.close`)},
          {text: t(`${popup}.contactSupport`), onPress: () => startSalesforceChat({restaurant, useCase})},
        ],
        fullWidthButton: true,
      }),
    );
  };

const showSaveFailure =
  (failure: unknown, shop: Business, isPharmacy: boolean): AppThunk =>
  dispatch => {
    const isPharmacyRefusal =
      failure instanceof THandleErrorResponse &&
      isFeatureFlagEnabled('dpq.omx-app.validate-mart-pharmacy.allowed-version') &&
      failure.message.includes('not allow to update pharmacy');
    if (isPharmacyRefusal) dispatch(showPharmacyRefusal(shop, isPharmacy));
    else showFailure(failure);
  };

/**
 * Saves the fields that the user has changed. Other fields stay as colleagues have saved them. After a failure, shows
 * why and returns false. Ignores whether the shop's own photo was saved.
 * - `formId`: the form's `useId()`.
 * - `opened`: the shop with which the form was filled.
 */
export const saveBasic =
  (
    formId: string,
    opened: Business,
    form: BasicForm,
    isTranslated: boolean,
    isPharmacy: boolean,
  ): AppThunk<Promise<boolean>> =>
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
