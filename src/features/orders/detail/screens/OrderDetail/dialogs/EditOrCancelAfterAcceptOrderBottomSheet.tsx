/*
 * Offers two ways to change an order that the shop has accepted: editing items or cancelling. A
 * flag in the store opens the sheet, and either choice tracks the press, closes the sheet and then
 * starts its own operation. Cancelling first compares the order with its state at the opening of
 * the sheet, so that staff don't start a cancellation on the basis of an outdated view.
 */
import {useEffect, useEffectEvent} from 'react';
import {View} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {editOpenOrder} from '@/features/orders/order/operations/editOpenOrder';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN} from '@/features/orders/order/operations/orderGates';
import {
  getCustomTrackOrderData,
  trackCancelOrderAfterAcceptOrderBottomSheet,
  trackEditOrderAfterAcceptOrderBottomSheet,
  trackImpressOrderDetail,
} from '@/features/orders/order/orderTracking';
import {tellIfOvertaken} from '@/features/orders/order/overtaken';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {Icon} from '@/ui/Icon';
import {LinkRow} from '@/ui/LinkRow';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Spinner} from '@/ui/Spinner';
import {Gray, Space} from '@/ui/tokens';
import {useFrozenOrder, useOpenOrder} from '../../../useOpenOrder';

/** Lets staff edit or cancel an accepted order. */
export function EditOrCancelAfterAcceptOrderBottomSheet() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const uiMode = useRestaurant()?.businessInformation?.uiMode;
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleEditOrCancelAfterAcceptOrderBottomSheet);
  // The order as staff saw it when the sheet opened, for the comparison in chooseCancelOrder.
  const orderAtOpening = useFrozenOrder(isVisible);
  // Used for tracking only. An order without options counts as accepted by hand.
  const isAutoAccepted = Boolean(order.options?.autoAcceptType);

  // Reads the latest order and uiMode when called, so that one opening gives one impression,
  // however often the order changes meanwhile.
  const track = useEffectEvent(() => trackImpressOrderDetail(order, uiMode, 'editOrCancel'));
  useEffect(() => {
    if (isVisible) track();
  }, [isVisible]);

  const close = () =>
    dispatch(eventOrderDetailPage.setOrderDetailPage({visibleEditOrCancelAfterAcceptOrderBottomSheet: false}));
  // The origin tells the edit operation that the request came from the cancel choice. While it
  // runs, isChecking shows the spinner.
  const [edit, isChecking] = useOneAtATime(() => dispatch(editOpenOrder(EDIT_ORDER_ORIGIN.CANCEL_ORDER)));
  // The sheet closes first, so the spinner isn't shown together with the two rows.
  const chooseEdit = () => {
    trackEditOrderAfterAcceptOrderBottomSheet(isAutoAccepted, getCustomTrackOrderData());
    close();
    edit();
  };
  // The press is tracked even if the cancellation then stops because the order has moved on.
  const chooseCancelOrder = () => {
    trackCancelOrderAfterAcceptOrderBottomSheet(isAutoAccepted, getCustomTrackOrderData());
    close();
    // Opens the cancel flow. But if the food has become ready since the sheet opened, only tells staff so.
    if (!dispatch(tellIfOvertaken(orderAtOpening))) dispatch(actionsOrderDetailPage.onCancelCheck());
  };
  // The spinner is a sibling of the sheet, not a child, so it can show after the sheet has closed.
  // Dismissing the sheet only clears the flag and tracks no choice.
  return (
    <>
      <Spinner visible={isChecking} />
      <ModalBottomSheet
        visible={isVisible}
        onDismiss={close}
        testID="orderDetail_editOrCancelAfterAcceptOrderBottomSheet"
      >
        <View style={{paddingTop: Space.S16}}>
          <LinkRow
            icon={<Icon name="Pencil" color={Gray[700]} />}
            text={t('order.editSomeItems')}
            onPress={chooseEdit}
            testID="orderDetail_editSomeItemsButton"
          />
          <LinkRow
            icon={<Icon name="CancelOrder" color={Gray[700]} />}
            text={t('order.cancelThisOrder')}
            onPress={chooseCancelOrder}
            testID="orderDetail_cancelThisOrderButton"
          />
        </View>
      </ModalBottomSheet>
    </>
  );
}
