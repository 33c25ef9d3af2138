/*
 * Shows a dialog while a flag in the order page's store state is set, with the order's number and
 * price and a button that calls the customer. Closing it goes through three steps: save the wish
 * not to see it again, clear the flag, leave the page. The tick in the checkbox stays local until
 * then, so calling the customer saves nothing.
 */
import {useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {callCustomer} from '@/features/orders/order/customerCall';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {InfoModal} from '@/ui/InfoModal';
import {WalletBearPicture} from '../../../pictures/scenes';
import {useOpenOrder} from '../../../useOpenOrder';
import {leaveDetail} from '../leaveDetail';

/**
 * Shown after staff accept an order of a government campaign. Explains how the payment gets confirmed. Its "Close" also
 * leaves the order's page.
 */
export function PopupConfirmGovernmentOrder() {
  const dispatch = useAppDispatch();
  // `orderId` is the number shown to people, hence the new name. An empty one appears as "-" in
  // the text below.
  const {orderId: orderNumber, totalPrice, customer} = useOpenOrder();
  // Other code opens the dialog by setting this flag. This component only clears it.
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visiblePopupConfirmGovernmentOrder);
  const [mustNotShowAgain, setMustNotShowAgain] = useState(false);

  const close = () => {
    // Only a ticked box writes to storage. An unticked one leaves the stored setting as it is
    // instead of setting it to false. Closing doesn't wait for the write.
    if (mustNotShowAgain) fireAndForget(dispatch(actionsStorage.set('disablePopupConfirmGovernmentOrder', true)));
    // The flag lives in the store and not in this component, so unmounting wouldn't reset it.
    // Without this line it would still be set after the page has been left.
    dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePopupConfirmGovernmentOrder: false}));
    leaveDetail();
  };
  return (
    <InfoModal
      isVisible={isVisible}
      picture={<WalletBearPicture />}
      title={t('order.governmentCampaign.confirmOrder.title')}
      buttons={
        <>
          <AppButton
            text={t('order.governmentCampaign.confirmOrder.contact')}
            onPress={() => callCustomer({url: `tel:${customer?.phoneNumber ?? ''}`})}
          />
          <AppButton mode="flat" text={t('common.close')} onPress={close} testID="confirmGovernmentOrder_close" />
        </>
      }
    >
      <AppText fontSize="S16">{t('order.governmentCampaign.confirmOrder.subtitle')}</AppText>
      <AppText fontSize="S16">{`1. ${t('order.governmentCampaign.confirmOrder.one')}`}</AppText>
      <AppText fontSize="S16">{`2. ${t('order.governmentCampaign.confirmOrder.two')}`}</AppText>
      <AppText fontWeight="Medium" fontSize="S16">
        {t('order.governmentCampaign.confirmOrder.number', {number: orderNumber || '-'})}
      </AppText>
      <AppText fontWeight="Medium" fontSize="S16">
        {t('order.governmentCampaign.confirmOrder.price', {price: formatAmount(totalPrice)})}
      </AppText>
      <CheckBox
        active={mustNotShowAgain}
        onActive={() => setMustNotShowAgain(!mustNotShowAgain)}
        text={t('order.governmentCampaign.confirmOrder.notShow')}
      />
    </InfoModal>
  );
}
