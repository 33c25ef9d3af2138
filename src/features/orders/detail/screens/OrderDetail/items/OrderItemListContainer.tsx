/*
 * Picks the lists that suit the open order and fades them together. `Lists` tests for a table's
 * added dishes first, then for a cloud kitchen, and otherwise shows the plain lists. Each of these
 * ends with the additional items.
 */
import {View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {useIsCloudKitchen} from '@/features/orders/order/cloudKitchen';

import {isWaitingConfirmOrderFromGovernment} from '../../../governmentOrder';
import {useOpenOrder} from '../../../useOpenOrder';
import {DineInAddItem} from './DineInAddItem';
import {OrderAdditionalList} from './OrderAdditionalList';
import {OrderCloudKitchenList} from './OrderCloudKitchenList';
import {OrderFoodList, OrderPromotionList, OrderStructureList} from './orderLists';

/** What the customer has ordered. Faint while the payment by a government campaign isn't confirmed. */
export function OrderItemListContainer() {
  const order = useOpenOrder();
  // Opacity doesn't block touches, so check boxes in a faint list still react.
  const waitingOpacity = useRemoteConfigValue('orderMenuOpacity');
  return (
    <View style={{opacity: isWaitingConfirmOrderFromGovernment(order) ? waitingOpacity : 1}}>
      <Lists />
    </View>
  );
}

function Lists() {
  const {customerType, latestAddedItems, latestStructuredOrderItems, items, structuredOrderItems} = useOpenOrder();
  const isCloudKitchen = useIsCloudKitchen();
  const hasAddedItems = latestAddedItems.length > 0 || latestStructuredOrderItems.length > 0;
  // As this comes first, a table's added dishes aren't grouped by restaurant, even in a cloud
  // kitchen. A table without added dishes goes on to the checks below.
  if (customerType === CUSTOMER_TYPE.DINE_IN && hasAddedItems) {
    return (
      <>
        <DineInAddItem />
        <OrderPromotionList />
        <OrderAdditionalList />
      </>
    );
  }
  // `OrderPromotionList` is left out here because `getKitchenItems` already includes the promotion
  // items, which would otherwise appear twice.
  if (isCloudKitchen) {
    return (
      <>
        <OrderCloudKitchenList />
        <OrderAdditionalList />
      </>
    );
  }
  return (
    <>
      <OrderPromotionList />
      <OrderFoodList orderItems={items} />
      <OrderStructureList structuredOrderItems={structuredOrderItems} />
      <OrderAdditionalList />
    </>
  );
}
