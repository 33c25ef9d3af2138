import {useState} from 'react';

import {blockingReason, isGpOverdue, mustBlockPages} from '@/shared/shop/deliveryDisallowed';
import {actionsRestaurantDelivery} from '@/shared/shop/operations/restaurantDelivery';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {reloadBusiness} from '@/store/operations/reloadBusiness';

/**
 * Returns why the platform has suspended the shop.
 * - `showsDebt`: true if the reason is unpaid commission.
 * - `askIfOver`: asks the platform whether the shop may deliver again, and updates `reason`.
 */
export function useSuspension(business?: Business) {
  const dispatch = useAppDispatch();
  const [reason, setReason] = useState(() => blockingReason(getStore().getState().restaurantDelivery.value));
  // Read from the store, since the debt may be loaded after the page has opened.
  const isPaymentOverdue = useAppSelector(({restaurant: {value: managedShop}}) => {
    const isStillManaged = managedShop?.id === business?.id;
    return isGpOverdue(isStillManaged ? managedShop : business);
  });
  // After the payment, the page shows the debt until the platform lets the shop deliver again.
  const hasJustPaid = !isPaymentOverdue && !reason;

  const askIfOver = async () => {
    const shop = business && (await dispatch(reloadBusiness(business.id)));
    if (!shop) return false;
    if (!shop.businessInformation.deliveryDisallowed) return true;
    const record = await dispatch(actionsRestaurantDelivery.getRestaurantDeliveryDisallowedReason(shop.id));
    // The platform may block the shop for another reason by now. Without a reason, keep the last one.
    setReason(before => blockingReason(record) ?? before);
    return !mustBlockPages(record, shop);
  };
  return {reason, showsDebt: isPaymentOverdue || hasJustPaid, askIfOver};
}
