/*
 * Tells staff about a failed payment and offers a card for calling the customer. The order's
 * payment status opens the modal, not a flag in the store, and closing it is remembered only in
 * this component.
 */
import {useEffect, useState} from 'react';

import {EPAYMENT_STATUS} from '@/base/constants/orders';
import {CustomerCallCard} from '@/features/orders/order/components/CustomerCallCard';
import {getCustomTrackOrderData, trackImpressPaymentFailModal} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {InfoModal} from '@/ui/InfoModal';
import {PaymentFailPicture} from '../../../pictures/scenes';
import {useOpenOrder} from '../../../useOpenOrder';

/**
 * Shared by the impression and the call card, so that both are tracked under the same layer.
 */
const LAYER = 'paymentFailModal';

/**
 * Says that the customer's payment has failed. Hidden while an alert is open, since the button for calling the customer
 * may show an alert.
 */
export function PaymentFailModal() {
  const {epaymentStatus, customer} = useOpenOrder();
  // `customAlert` is an empty record while no alert is open.
  const isAlertOpen = useAppSelector(state => 'title' in state.customAlert);
  // Lasts as long as the component is mounted. Once closed, the modal stays closed even if the
  // status leaves FAILED and returns to it.
  const [isSeen, setIsSeen] = useState(false);
  const isDue = !isSeen && epaymentStatus === EPAYMENT_STATUS.FAILED;

  // Depends on isDue, not on the modal's visibility. An alert that hides the modal for a while
  // therefore doesn't cause a second impression.
  useEffect(() => {
    if (isDue) trackImpressPaymentFailModal(getCustomTrackOrderData({layer: LAYER}));
  }, [isDue]);

  const close = () => setIsSeen(true);
  return (
    <InfoModal
      isVisible={isDue && !isAlertOpen}
      picture={<PaymentFailPicture />}
      title={t('order.paymentFail.title')}
      buttons={<AppButton text={t('order.paymentFail.viewOrder')} onPress={close} testID="paymentFail_viewOrder" />}
    >
      <AppText fontSize="S16" textAlign="center">
        {t('order.paymentFail.description')}
      </AppText>
      <AppText fontWeight="Medium" fontSize="S16">
        {t('order.paymentFail.contactCustomer')}
      </AppText>
      <CustomerCallCard
        customerName={customer?.name}
        phoneNumber={customer?.phoneNumber}
        trackingLayer={LAYER}
        onSupportPress={close}
      />
    </InfoModal>
  );
}
