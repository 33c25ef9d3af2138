/*
 * Decides from the order, the restaurant's settings and the stored state whether the tutorial is
 * due. It then scrolls the page to the customer's wishes and opens the tutorial after a short
 * wait.
 */
import {useEffect, useEffectEvent} from 'react';
import {isE2E} from '@/base/build';
import {ORDER_STATUS} from '@/base/constants/orders';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {trackImpressOrderDetail} from '@/features/orders/order/orderTracking';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {readWishes} from '@/shared/orders/customerWishes';
import {selectWishesOffset} from '@/shared/tutorials/wishesPlace';
import {useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {useRestaurant} from '@/store/useRestaurant';

import {useOpenOrder} from '../../useOpenOrder';

const SCROLL_MS = 500;

/**
 * Opens the tutorial about condiments, once on each device. Waits for an order whose customer has chosen whether to get
 * condiments.
 */
export function useCondimentTutorial(scrollTo: (y: number) => void) {
  const order = useOpenOrder();
  const orderShop = useOrderRestaurant();
  const managedShop = useRestaurant();
  // Despite its name, `visibleTutorialCondiment` is true after the tutorial.
  const isSeen = useAppSelector(state => Boolean(state.storage.visibleTutorialCondiment));
  const mightHaveNewOrder = useMightHaveNewOrder();
  const y = useAppSelector(selectWishesOffset);

  const isNewOrCooking = order.orderStatus === ORDER_STATUS.CREATED || order.orderStatus === ORDER_STATUS.IN_PROGRESS;
  // The restaurant of the order goes first; the managed one only fills in if there is none.
  const offersCondiments = Boolean((orderShop ?? managedShop)?.businessSetting?.condiment);
  const rows = order.additionalItems.map(({name}) => ({name, groupName: ''}));
  // A customer who declined condiments has also chosen, so only `undefined` holds the tutorial
  // back.
  const isDue =
    !isE2E() &&
    !isSeen &&
    !mightHaveNewOrder &&
    isNewOrCooking &&
    offersCondiments &&
    readWishes(rows).wantsCondiments !== undefined;

  // Effect events see the latest order and callback without being dependencies, so a reload of the
  // order doesn't restart the wait.
  const scroll = useEffectEvent(scrollTo);
  const open = useEffectEvent(() => {
    // Another page may have opened during the scrolling.
    if (getCurrentRoute() !== 'orderDetail') return;
    trackImpressOrderDetail(order, orderShop?.businessInformation.uiMode ?? '', 'noCondimentInform');
    navigate('tutorialCondiment');
  });
  useEffect(() => {
    // The offset may come later than the order; the effect runs again once it is there.
    if (!isDue || y === undefined) return undefined;
    scroll(y);
    const timer = setTimeout(open, SCROLL_MS);
    // Also runs when the offset moves, so the wait starts anew after the new scroll.
    return () => clearTimeout(timer);
  }, [isDue, y]);
}
