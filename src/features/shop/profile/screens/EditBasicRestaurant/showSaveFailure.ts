/*
 * Turns a failed save of the basic form into a message for the user. The exported thunk sorts the
 * failure: one particular refusal by the server gets a popup with a way to the support chat, and
 * any other failure goes to the general `showFailure`. The current kind of shop has no part in
 * this sorting, it only picks the texts of the popup.
 */
import {showFailure} from '@/base/showFailure';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import type {AppThunk} from '@/store/types';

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

export const showSaveFailure =
  (failure: unknown, shop: Business, isPharmacy: boolean): AppThunk =>
  dispatch => {
    // The refusal is recognised by the wording of the server's message, so a change of that text,
    // even of its case, sends it to `showFailure`. The class check comes first because `failure`
    // is unknown and may have no message.
    const isPharmacyRefusal =
      failure instanceof THandleErrorResponse &&
      isFeatureFlagEnabled('dpq.omx-app.validate-mart-pharmacy.allowed-version') &&
      failure.message.includes('not allow to update pharmacy');
    if (isPharmacyRefusal) dispatch(showPharmacyRefusal(shop, isPharmacy));
    else showFailure(failure);
  };
