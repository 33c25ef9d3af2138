/*
 * Thunks behind the switches of the shop's services. `switchService` takes a press and picks the
 * path: refuse, ask in an alert, or switch at once. It doesn't save anything itself but calls
 * `switchPickup` or hands `askToClose` to an alert, so the caller decides what these do.
 * `updatePickup` does the saving: it writes the setting, then reloads the business.
 */
import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {selectChoice} from '@/store/operations/reloadBusiness';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

/**
 * `askToClose` runs only from the second button. The first has no `onPress`, so going back changes
 * nothing here.
 */
export const closeBusiness =
  (askToClose: () => void): AppThunk =>
  dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('omxService.closeBusiness.title'), t('omxService.closeBusiness.description'), [
        {text: t('common.back')},
        {text: t('omxService.closeBusiness.close'), onPress: askToClose},
      ]),
    );
  };

/**
 * Resolves in each handled case, even when the save or the reload fails, so callers can't tell
 * from the promise whether it worked.
 */
export const updatePickup =
  (id: number, pickupEnable: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The reload must not bring back a shop that staff have left meanwhile.
    const choice = {...selectChoice(getState()), businessId: id};
    const [, refusal] = await execPromise(dispatch(actionsOMXService.setOMXService(id, {pickupEnable})));
    // Without a saved change there is nothing new to load, so the reload and the toast are
    // skipped.
    if (refusal) return;
    const [, failure] = await execPromise(dispatch(actionsChain.getBusinessById(id, choice)));
    // Only switching off is confirmed by a toast, and only once the reload has succeeded too.
    if (!failure && !pickupEnable) dispatch(actionsToast.show(t('omxService.toastDisable.PICKUP')));
  };

/** Only the platform starts the delivery of a shop. */
const askForDelivery = (): AppThunk => (dispatch, getState) => {
  // Reads the restaurant when the button is pressed, not when the alert opens.
  const ask = () => startSalesforceChat({restaurant: getState().restaurant.value});
  dispatch(
    actionsAlert.setCustomAlert(t('omxService.support'), t('omxService.contact'), [
      {text: t('common.back')},
      {text: t('call_support'), onPress: ask},
    ]),
  );
};

type Steps = {switchPickup: (isOn: boolean) => void; askToClose: () => void};

/** Delivery ends only with the business; self-pickup can be switched here. */
export const switchService =
  (service: 'delivery' | 'pickup', {switchPickup, askToClose}: Steps): AppThunk =>
  (dispatch, getState) => {
    const {deliveryAvailable, pickupAvailable} = getState().omxService.value ?? {};
    // Comes before the choice of service, so staff without the permission get neither an alert
    // with choices nor a save.
    if (!hasPermissionInNamespace(getState(), 'BIZINFO_MANAGE')) {
      dispatch(actionsAlert.refuse());
    } else if (service === 'delivery') {
      dispatch(deliveryAvailable ? closeBusiness(askToClose) : askForDelivery());
    } else if (pickupAvailable) {
      const name = {service: t('omxService.pickup')};
      dispatch(
        actionsAlert.setCustomAlert(t('omxService.alert.disable', name), t('omxService.alert.description', name), [
          {text: t('common.back')},
          {text: t('omxService.disable_alert'), onPress: () => switchPickup(false)},
        ]),
      );
    } else {
      // Switching on needs no confirmation, unlike switching off above.
      switchPickup(true);
    }
  };
