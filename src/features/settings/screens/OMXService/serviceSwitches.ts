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

export const updatePickup =
  (id: number, pickupEnable: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // `getBusinessById` makes a shop the managed one, unless the user has opened another shop since `choiceBefore`. So
    // staff who switch shops during the save stay where they are.
    const choiceBefore = {...selectChoice(getState()), businessId: id};
    const [, saveFailure] = await execPromise(dispatch(actionsOMXService.setOMXService(id, {pickupEnable})));
    if (saveFailure) return;
    const [, failure] = await execPromise(dispatch(actionsChain.getBusinessById(id, choiceBefore)));
    if (!failure && !pickupEnable) dispatch(actionsToast.show(t('omxService.toastDisable.PICKUP')));
  };

/** Asks whether to close the shop for good, and then opens the chat: only support can do that. */
export const confirmClosingForGood =
  (openChatToClose: () => void): AppThunk =>
  dispatch => {
    dispatch(
      actionsAlert.setCustomAlert(t('omxService.closeBusiness.title'), t('omxService.closeBusiness.description'), [
        {text: t('common.back')},
        {text: t('omxService.closeBusiness.close'), onPress: openChatToClose},
      ]),
    );
  };

/** Offers the chat with support, since shops can't start delivery themselves. */
const offerDeliveryChat = (): AppThunk => (dispatch, getState) => {
  const openChat = () => startSalesforceChat({restaurant: getState().restaurant.value});
  dispatch(
    actionsAlert.setCustomAlert(t('omxService.support'), t('omxService.contact'), [
      {text: t('common.back')},
      {text: t('call_support'), onPress: openChat},
    ]),
  );
};

type Callbacks = {switchPickup: (isOn: boolean) => void; openChatToClose: () => void};

/**
 * Handles a press on the switch of a service. Staff can switch self-pickup on and off themselves. For delivery, they
 * have to contact support.
 */
export const handleSwitchPress =
  (service: 'delivery' | 'pickup', {switchPickup, openChatToClose}: Callbacks): AppThunk =>
  (dispatch, getState) => {
    const {deliveryAvailable, pickupAvailable} = getState().omxService.value ?? {};
    if (!hasPermissionInNamespace(getState(), 'BIZINFO_MANAGE')) {
      dispatch(actionsAlert.tellNoPermission());
      return;
    }
    if (service === 'delivery') {
      dispatch(deliveryAvailable ? confirmClosingForGood(openChatToClose) : offerDeliveryChat());
      return;
    }
    if (!pickupAvailable) {
      switchPickup(true);
      return;
    }
    const name = {service: t('omxService.pickup')};
    dispatch(
      actionsAlert.setCustomAlert(t('omxService.alert.disable', name), t('omxService.alert.description', name), [
        {text: t('common.back')},
        {text: t('omxService.disable_alert'), onPress: () => switchPickup(false)},
      ]),
    );
  };
