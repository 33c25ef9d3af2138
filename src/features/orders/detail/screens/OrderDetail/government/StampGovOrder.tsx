import {Stamp} from '@/features/orders/order/pictures/Stamp';
import {t} from '@/i18n/i18n';
import {Blue, Orange} from '@/ui/tokens';
import {isOrderCreatedHalfHalf, isWaitingConfirmOrderFromGovernment} from '../../../governmentOrder';
import {useOpenOrder} from '../../../useOpenOrder';

/** A stamp on an order of a government campaign, until the customer and the shop have confirmed the payment. */
export function StampGovOrder() {
  const order = useOpenOrder();
  const isNew = isOrderCreatedHalfHalf(order);
  if (!isNew && !isWaitingConfirmOrderFromGovernment(order)) return null;
  return (
    <Stamp
      angle={-6}
      color={isNew ? Blue[700] : Orange[600]}
      fontSize="S16"
      text={t(isNew ? 'order.governmentCampaign.badge.gov' : 'order.governmentCampaign.badge.waitPayment')}
    />
  );
}
