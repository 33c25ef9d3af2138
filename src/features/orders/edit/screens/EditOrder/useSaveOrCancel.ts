import {useState} from 'react';

import {useOneAtATime} from '@/base/useOneAtATime';
import {isChanging} from '@/features/orders/order/changeOrderUnlessBusy';
import type {EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {tellIfOvertaken} from '@/features/orders/order/overtaken';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';

import {markAcceptedBySave, saveOrReviewEdit} from '../../saveOrReviewEdit';
import {isAcceptanceKnown} from '../../sendEdit';
import {askToCancel, cancelSoldOutOrder} from './selfCancel';
import type {EditedCart} from './useCart';

type Options = {origin?: EditOrderOrigin; popTo?: string};

/** Returns functions that save the edit or cancel the order, and whether one of them is at work. */
export function useSaveOrCancel(order: OrderDetail, restaurant: Business, editedCart: EditedCart, options: Options) {
  const dispatch = useAppDispatch();
  /**
   * The order with the status that staff have last read. Before a save or a cancellation, an alert says if others have
   * accepted the order since. Before a cancellation, also if the food has become ready.
   */
  const [known, setKnown] = useState(order);
  const [runSaveOrCancel, isBusy] = useOneAtATime((saveOrCancel: () => Promise<unknown>) => saveOrCancel());

  const save = () => {
    if (!editedCart.checkLimit(editedCart.cart)) return;
    runSaveOrCancel(async () => {
      const isStatusKnown = await dispatch(saveOrReviewEdit({...editedCart, ...options, known, order, restaurant}));
      const now = getStore().getState().orderDetail.value;
      if (isStatusKnown) setKnown(latest => markAcceptedBySave(latest, now));
    });
  };

  const cancel = () => runSaveOrCancel(() => dispatch(cancelSoldOutOrder(order, restaurant)));
  const askBeforeCancel = () => {
    // If a save on the summary page has accepted the order, `known` doesn't show that yet.
    const isAcceptedBySave = isAcceptanceKnown(order.id) && !isChanging(order.id);
    const lastKnown = isAcceptedBySave ? markAcceptedBySave(known, order) : known;
    // If the order has changed, `tellIfOvertaken` tells staff its present status.
    setKnown(order);
    const isOvertaken = dispatch(tellIfOvertaken(lastKnown));
    if (!isOvertaken) dispatch(askToCancel(order, restaurant, cancel));
  };
  return {save, askBeforeCancel, isBusy};
}
