import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {useIsCloudKitchen} from '@/features/orders/order/cloudKitchen';

import {useOpenOrder} from '../../../openOrder';
import {CloudKitchenButton} from './CloudKitchenButton';
import {StatusButton} from './StatusButton';

const WITH_BUTTONS: readonly string[] = [
  CUSTOMER_TYPE.DELIVERY,
  CUSTOMER_TYPE.PICKUP,
  CUSTOMER_TYPE.DINE_IN,
  CUSTOMER_TYPE.CLOUD_KITCHEN,
];

/** What staff can do next with the order. Nothing while the customer still has to pay for an edit. */
export function FooterButton() {
  const {updatePending, customerType} = useOpenOrder();
  const isCloudKitchen = useIsCloudKitchen();
  if (updatePending) return null;
  if (isCloudKitchen) return <CloudKitchenButton />;
  return WITH_BUTTONS.includes(customerType) ? <StatusButton /> : null;
}
