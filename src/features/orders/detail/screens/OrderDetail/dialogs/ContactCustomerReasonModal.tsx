/*
 * Shows a bottom sheet of reasons and starts the flow for the chosen one. A flag in the store
 * holds its visibility, and each choice clears it before an alert or the editor can appear. The
 * closed-shop and out-of-stock choices then pass the order as it was at opening to
 * tellIfOvertaken, and stop if that reports a change. Closing the shop and phoning for another
 * reason need a confirmation, while running out of stock leads straight to the operation that
 * opens the editor.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {useOneAtATime} from '@/base/useOneAtATime';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {confirmCancellation} from '@/features/orders/order/cancelOrder';
import {callCustomer} from '@/features/orders/order/customerCall';
import {cancelForClosedShop} from '@/features/orders/order/operations/closedShop';
import {editOpenOrder} from '@/features/orders/order/operations/editOpenOrder';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN} from '@/features/orders/order/operations/orderGates';
import {
  trackImpressOrderDetail,
  trackPressOtherButton,
  trackPressOtherCallToCustomerButton,
  trackPressOtherCancelButton,
  trackPressOutOfStockButton,
  trackPressShopCloseButton,
  trackPressShopCloseCloseButton,
  trackPressShopCloseConfirmButton,
} from '@/features/orders/order/orderTracking';
import {tellIfOvertaken} from '@/features/orders/order/overtaken';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {currentLocale, t} from '@/i18n/i18n';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {LinkRow} from '@/ui/LinkRow';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Spinner} from '@/ui/Spinner';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {OutOfStockIcon, PhoneIcon, ShopCloseIcon} from '../../../pictures/reasonIcons';
import {useFrozenOrder, useOpenOrder} from '../../../useOpenOrder';

/**
 * Asks why staff want to phone the customer:
 * - The shop is closed: cancels the order first. The next page has the customer's number.
 * - A dish has run out: opens the editor, which has the number, too.
 * - Another reason: phones the customer after a confirmation.
 */
export function ContactCustomerReasonModal() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const uiMode = useOrderRestaurant()?.businessInformation.uiMode;
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleContactCustomerReasonModal);
  // Kept beside the current order because a change since the opening can only be found by
  // comparing with the earlier state.
  const orderAtOpening = useFrozenOrder(isVisible);
  const close = () => dispatch(eventOrderDetailPage.setOrderDetailPage({visibleContactCustomerReasonModal: false}));

  // The effect event reads the latest order and uiMode, so the effect can depend on visibility
  // alone. If they were dependencies, each update of the order while the sheet is open would count
  // as another impression.
  const trackLayer = useEffectEvent((layer: string) => trackImpressOrderDetail(order, uiMode, layer));
  useEffect(() => {
    if (isVisible) trackLayer('callToCustomerReason');
  }, [isVisible]);

  // The impression is handed to the alert as a callback instead of being tracked here. The layer
  // tells the alerts apart in tracking.
  const showAlert = (title: string, message: string, layer: string, buttons: {text: string; onPress: () => void}[]) => {
    const impressionTracker = () => trackImpressOrderDetail(order, uiMode, layer);
    dispatch(actionsAlert.setCustomAlert(title, message, buttons, {impressionTracker}));
  };

  // The sheet closes before the check, so it is gone in all three outcomes: overtaken, test order
  // and ordinary order.
  const chooseShopClosed = () => {
    trackPressShopCloseButton();
    close();
    // If others have accepted the order or made it ready since the sheet opened, only tell staff so.
    if (dispatch(tellIfOvertaken(orderAtOpening))) return;
    // Both confirmations below end here. It cancels the order that staff saw when they opened the
    // sheet.
    const cancelOrder = () => {
      trackPressShopCloseConfirmButton();
      dispatch(cancelForClosedShop(orderAtOpening));
    };
    const trackGoingBack = trackPressShopCloseCloseButton;
    // Cancelling a test order doesn't close the shop, so the alert below would be wrong.
    if (ownTestOrderIds.has(orderAtOpening.id)) {
      // This confirmation replaces the alert below; without the return, staff would be asked
      // twice.
      dispatch(confirmCancellation(orderAtOpening, {onClose: trackGoingBack, onConfirm: cancelOrder}));
      return;
    }
    // The label in front tells staff which order they are about to cancel.
    const title = `${getOrderLabel(orderAtOpening)}: ${t('order.shopClose.closeShopBeforeCall')}`;
    showAlert(title, t('order.shopClose.description'), 'confirmShopCloseModal', [
      {text: t('order.shopClose.goBack'), onPress: trackGoingBack},
      {text: t('order.shopClose.cancelOrderBtn'), onPress: cancelOrder},
    ]);
  };

  // The spinner that isChecking controls stands outside the sheet, because the sheet is already
  // closed when the edit starts.
  const [edit, isChecking] = useOneAtATime(() => dispatch(editOpenOrder(EDIT_ORDER_ORIGIN.CONTACT_CUSTOMER_REASON)));
  const chooseOutOfStock = () => {
    trackPressOutOfStockButton();
    close();
    // A true result means that staff have been told about the change, so the editor opens only on
    // false.
    if (!dispatch(tellIfOvertaken(orderAtOpening))) edit();
  };

  // Needs no comparison with the order at opening, since this path only phones and leaves the
  // order as it is.
  const chooseOtherReason = () => {
    trackPressOtherButton();
    close();
    // The texts come from the remote config, with one per locale. They are read when staff press
    // the row, in an event handler, where a hook such as useRemoteConfigValue can't be called.
    const {title, description} = getRemoteConfigValue('selfCancelOtherReason');
    const call = () => {
      trackPressOtherCallToCustomerButton();
      callCustomer({url: `tel:${order.customer?.phoneNumber ?? ''}`});
    };
    showAlert(title.message[currentLocale()], description.message[currentLocale()], 'confirmOtherModal', [
      {text: t('call_confirm.cancel'), onPress: trackPressOtherCancelButton},
      {text: t('call_confirm.ok'), onPress: call},
    ]);
  };

  // New orders are editable, too: staff accept them together with the edit.
  const isEditable = dispatch(actionsOrderDetailPage.isOrderEditable({isNewToo: true}));
  // The out-of-stock row appears only for an editable order, while the other two reasons are
  // offered in any case.
  return (
    <>
      <Spinner visible={isChecking} />
      <ModalBottomSheet visible={isVisible} onDismiss={close} testID="orderDetail_contactReasonModal">
        <View style={styles.header}>
          <AppText role="heading" fontWeight="Bold" fontSize="S16" style={styles.title}>
            {t('order.contactReason.modalTitle')}
          </AppText>
          <TouchableOpacity accessibilityLabel={t('common.close')} hitSlop={12} onPress={close}>
            <Icon name="CloseRegular" width={18} height={18} color={Gray[700]} />
          </TouchableOpacity>
        </View>
        <LinkRow
          icon={<ShopCloseIcon />}
          text={t('order.contactReason.shopCloseReason')}
          onPress={chooseShopClosed}
          testID="contactReason_shopClose"
        />
        {isEditable && (
          <LinkRow
            icon={<OutOfStockIcon />}
            text={t('order.contactReason.outOfStockReason')}
            onPress={chooseOutOfStock}
            testID="contactReason_outOfStock"
          />
        )}
        <LinkRow
          icon={<PhoneIcon />}
          text={t('order.contactReason.otherReason')}
          onPress={chooseOtherReason}
          testID="contactReason_other"
        />
      </ModalBottomSheet>
    </>
  );
}

/**
 * The title takes all the free width, which pushes the close button to the far end of the row.
 */
const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', paddingTop: Space.S16, paddingBottom: Space.S8},
  title: {flex: 1},
});
