import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Gray} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/** True while staff may call the order's number out: until the customer has picked the order up. */
export const isNumberCalledOut = ({customerType, orderStatus}: OrderDetail) =>
  customerType === CUSTOMER_TYPE.PICKUP && !hasLeftOrEnded(orderStatus);

/** The number of a pickup order, large enough to be read from across the counter. */
export function OrderNumber() {
  const order = useOpenOrder();
  if (!isNumberCalledOut(order)) return null;
  return (
    <Box align="center" pt="S8">
      <AppText color={Gray[550]}>{t('order.order_no')}</AppText>
      <AppText fontWeight="Bold" fontSize="S48" style={{lineHeight: 60}} testID="orderDetail_orderNumber">
        {getShortOrderNumber(order.orderId, order.id)}
      </AppText>
    </Box>
  );
}
