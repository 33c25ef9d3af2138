/*
 * Shows a notice that the order can't be edited, with the hours between which this holds in its
 * texts. A flag in the store opens it, and its button clears that flag. The hours come from the
 * reason stored with the result of the edit check.
 */
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';

import {Notice} from '@/ui/Notice';

const formatHour = (date?: string) => formatDate(date, 'HH:mm');

/** The server edits no orders for now. */
export function CannotEditOrderModal() {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleCannotEditOrderModal);
  const reason = useAppSelector(state => state.orderDetail.canEditOrder?.reason);
  // The title and the body get the same two values, so a translation can use either hour in both
  // places.
  const dates = {enabledDate: formatHour(reason?.enabledDate), disabledDate: formatHour(reason?.disabledDate)};
  const close = () => dispatch(eventOrderDetailPage.setOrderDetailPage({visibleCannotEditOrderModal: false}));
  return (
    <Notice
      isVisible={isVisible}
      title={t('order.popupCannotEditOrder.title', dates)}
      buttons={<AppButton text={t('order.popupCannotEditOrder.button')} onPress={close} testID="cannotEdit_close" />}
    >
      <AppText fontSize="S16" textAlign="center">
        {t('order.popupCannotEditOrder.body', dates)}
      </AppText>
    </Notice>
  );
}
