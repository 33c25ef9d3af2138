/*
 * Shows a payment notice with a single button. Pressing it clears the flag in the store that
 * opened the notice, and then calls leaveDetail, so staff don't return to the order's page from
 * here.
 */
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {InfoModal} from '@/ui/InfoModal';
import {Gray} from '@/ui/tokens';
import {SharedPaymentPicture} from '../../../pictures/scenes';
import {leaveDetail} from '../leaveDetail';

/** Tells staff to wait for the customer's payment before they cook. The government pays the other half of the price. */
export function HalfHalfModal() {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleHalfHalfModal);
  // The flag has to be cleared as well as the page left: it is kept in the store, not in this
  // component, so unmounting alone wouldn't reset it.
  const close = () => {
    dispatch(eventOrderDetailPage.setOrderDetailPage({visibleHalfHalfModal: false}));
    leaveDetail();
  };
  return (
    <InfoModal
      isVisible={isVisible}
      picture={<SharedPaymentPicture />}
      title={t('order.halfHalfPopup.title')}
      buttons={<AppButton text={t('common.ok')} onPress={close} testID="halfHalf_ok" />}
    >
      <AppText fontSize="S16" textAlign="center">
        {t('order.halfHalfPopup.description')}
      </AppText>
      <AppText color={Gray[550]} textAlign="center">
        {t('order.halfHalfPopup.warning')}
      </AppText>
    </InfoModal>
  );
}
