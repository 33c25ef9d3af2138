import {useRef, useState} from 'react';

import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';

import {type Cart, cartOf, getPaymentMethod, getSizeLimit, isWithinLimit} from '../../cart';

type Change = (cart: Cart) => Cart;

/** What the order would become. */
export function useCart(order: OrderDetail, restaurant: Business) {
  const dispatch = useAppDispatch();
  const [cart, setCart] = useState(() => cartOf(order));
  // The menu and the option screens answer later: they change the cart as it is by then.
  const latest = useRef(cart);

  const change = (apply: Change): Cart => {
    latest.current = apply(latest.current);
    setCart(latest.current);
    return latest.current;
  };

  /** The same, or nothing when the order would get dearer than a delivery may be: staff read that then. */
  const changeWithinLimit = (apply: Change): Cart | undefined => {
    if (isWithinLimit(apply(latest.current), order, restaurant)) return change(apply);
    const message = t(`order.edit_error_${getPaymentMethod(order)}`, {price: getSizeLimit(order, restaurant)});
    dispatch(actionsAlert.setCustomAlert(t('order.edit_error_title'), message));
    return undefined;
  };

  return {cart, change, changeWithinLimit};
}

export type EditedCart = ReturnType<typeof useCart>;
