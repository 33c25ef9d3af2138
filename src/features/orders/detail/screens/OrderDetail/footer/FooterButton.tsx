import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {useIsCloudKitchen} from '@/features/orders/order/cloudKitchen';
import {isEditPaymentPending} from '@/features/orders/order/operations/orderUpdatePending';

import {useOpenOrder} from '../../../useOpenOrder';
import {CloudKitchenButton} from './CloudKitchenButton';
import {StatusButton} from './StatusButton';

/** The buttons for the order's next step. Hidden while the customer still has to pay for an edit. */
export function FooterButton() {
  const order = useOpenOrder();
  const isCloudKitchen = useIsCloudKitchen();
  if (isEditPaymentPending(order)) return null;
  if (isCloudKitchen) return <CloudKitchenButton />;
  // The server may send types that this version of the app doesn't know.
  const isKnownCustomerType = Object.hasOwn(CUSTOMER_TYPE, order.customerType);
  return isKnownCustomerType ? <StatusButton /> : null;
}
