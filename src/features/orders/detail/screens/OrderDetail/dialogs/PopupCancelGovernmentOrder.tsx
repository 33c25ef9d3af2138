/*
 * Shows a notice when the vendor status and a campaign's cancellation time come together on the
 * open order. Both are read from the order on each render, so no event or flag has to open it.
 */
import {useState} from 'react';

import {ORDER_STATUS} from '@/base/constants/orders';
import {SadBearPicture} from '@/features/orders/order/pictures/SadBearPicture';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {InfoModal} from '@/ui/InfoModal';
import {useOpenOrder} from '../../../useOpenOrder';

/** Tells staff that the government campaign has cancelled the order, also if that happens while the page is open. */
export function PopupCancelGovernmentOrder() {
  const {orderStatus, governmentCampaign} = useOpenOrder();
  // Is false for any other status, and undefined without a campaign; both keep the notice hidden.
  const cancellationTime = orderStatus === ORDER_STATUS.CANCELED_VENDOR && governmentCampaign?.cancellationTime;
  // Stores the time that staff have accepted instead of a plain yes, so a different cancellation
  // time would show the notice again.
  const [seenTime, setSeenTime] = useState<number>();
  return (
    <InfoModal
      isVisible={Boolean(cancellationTime) && cancellationTime !== seenTime}
      picture={<SadBearPicture />}
      title={t('order.governmentCampaign.cancelOrder.title')}
      buttons={
        <AppButton
          text={t('order.governmentCampaign.cancelOrder.accept')}
          onPress={() => setSeenTime(cancellationTime || undefined)}
          testID="cancelGovernmentOrder_accept"
        />
      }
    >
      <AppText fontSize="S16" textAlign="center">
        {t('order.governmentCampaign.cancelOrder.subtitle')}
      </AppText>
    </InfoModal>
  );
}
