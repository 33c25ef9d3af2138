import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {editOpenOrder} from '@/features/orders/order/operations/editOpenOrder';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {isEditPaymentPending, isPartlyUnpaid} from '@/features/orders/order/operations/orderUpdatePending';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Spinner} from '@/ui/Spinner';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Red, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/**
 * The button that opens the editor. While an earlier edit isn't paid, a line above says so, and the button is hidden.
 * If the customer's card is declined, the button returns, so that staff can remove the unpaid dishes.
 */
export function EditOrder() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const [edit, isChecking] = useOneAtATime(() => dispatch(editOpenOrder()));
  // `isOrderEditable` only reads the store, so it may run while rendering.
  const isEditable = !isEditPaymentPending(order) && dispatch(actionsOrderDetailPage.isOrderEditable());

  const pressEdit = () => {
    customTrackEvent({ec: 'editOrder', ea: EVENT_ACTION.click, el: 'orderDetail', c: getCustomTrackOrderData()});
    edit();
  };
  return (
    <>
      {isPartlyUnpaid(order) && (
        <View style={styles.row}>
          <View style={styles.dot} />
          <AppText fontSize="S16" color={Red[600]}>
            {t('order.orderDetail.waitForConfirm')}
          </AppText>
        </View>
      )}
      {isEditable && (
        <TouchableOpacity onPress={pressEdit} hitSlop={8} style={styles.row} testID="orderDetail_editOrder">
          <Spinner visible={isChecking} />
          <Icon name="Pencil" width={20} height={20} color={Orange[600]} />
          <AppText fontWeight="Medium" fontSize="S16" color={Orange[600]}>
            {t('order.edit')}
          </AppText>
        </TouchableOpacity>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: Space.S4,
    minHeight: 32,
    marginLeft: Space.S8,
  },
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: Red[600]},
});
