/*
 * Decides from the order, the shop's settings and the remote config whether an accepted delivery
 * can still be cancelled, and shows a button only then. The button's label depends on whether the
 * order is editable, while a press dispatches the same action in both cases.
 */
import {StyleSheet} from 'react-native';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {t} from '@/i18n/i18n';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/** True if staff can still cancel an accepted delivery. */
function useIsCancellable(): boolean {
  const {customerType, orderStatus, options, business} = useOpenOrder();
  const canCancelHalfHalfOrders = useRemoteConfigValue('halfHalfCancelButton');
  // Undefined if the order's business isn't in the list. The shop then counts as not allowing it,
  // and only the half-half rule below can still show the button.
  const shopSetting = useAppSelector(
    state => businessSelectors.allBusinessList(state).find(({id}) => id === business?.id)?.businessSetting,
  );
  const canCancelManuallyAccepted = useAppSelector(
    state => state.config.value?.dpqConfig?.cancelAfterManualAcceptEnabled === true,
  );
  // Stands below the hooks because React needs the same hooks in the same order at each render.
  if (customerType !== CUSTOMER_TYPE.DELIVERY) return false;
  const isInProgress = orderStatus === ORDER_STATUS.IN_PROGRESS;
  // These orders skip the shop's own settings and stay cancellable for one status longer, until
  // `READY_TO_PICK_UP` is over. With the remote value off, they follow the general rule below.
  if (canCancelHalfHalfOrders && options?.halfHalfEnabled) {
    return isInProgress || orderStatus === ORDER_STATUS.READY_TO_PICK_UP;
  }
  // The shop must allow it in any case. With `cancelAfterAccept` on and `autoAccept` off, the
  // config must allow it for manual acceptance, too.
  return (
    isInProgress && Boolean(shopSetting?.cancelAfterAccept && (shopSetting.autoAccept || canCancelManuallyAccepted))
  );
}

/** Lets staff cancel an accepted delivery. If the order is editable, a sheet first offers to edit it instead. */
export function CancelAfterAcceptOrderButton() {
  const dispatch = useAppDispatch();
  if (!useIsCancellable()) return null;
  const isEditable = dispatch(actionsOrderDetailPage.isOrderEditable());
  return (
    <AppButton
      mode="flat"
      text={t(isEditable ? 'order.editOrCancelOrder' : 'order.cancel_order')}
      onPress={() => dispatch(actionsOrderDetailPage.onEditOrCancel())}
      style={styles.button}
      testID="editOrCancelOrderButton"
    />
  );
}

const styles = StyleSheet.create({button: {marginHorizontal: Space.S16, marginVertical: Space.S12}});
