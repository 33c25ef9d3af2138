import {useRef, useState} from 'react';

import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';

import {type Cart, cartOf, getPaymentMethod, getSizeLimit, isSameCart, isWithinLimit} from '../../cart';
import {mergeConcurrentEdits} from '../../mergeConcurrentEdits';

type Change = (cart: Cart) => Cart;

/** What the order would become. */
export function useCart(order: OrderDetail, restaurant: Business) {
  const dispatch = useAppDispatch();
  const [before, setBefore] = useState(order);
  const [cart, setCart] = useState(() => cartOf(order));
  // The menu and the option screens answer later: they change the cart as it is by then.
  const latest = useRef(cart);

  const change = (apply: Change) => {
    latest.current = apply(latest.current);
    setCart(latest.current);
  };

  /** Tells staff when the order costs more than a delivery may. */
  const checkLimit = (wanted: Cart): boolean => {
    if (isWithinLimit(wanted, order, restaurant)) return true;
    const message = t(`order.edit_error_${getPaymentMethod(order)}`, {price: getSizeLimit(order, restaurant)});
    dispatch(actionsAlert.setCustomAlert(t('order.edit_error_title'), message));
    return false;
  };

  /** Answers whether the change is made. */
  const changeWithinLimit = (apply: Change): boolean => {
    const isAllowed = checkLimit(apply(latest.current));
    if (isAllowed) change(apply);
    return isAllowed;
  };

  /** Answers whether somebody else had changed it. */
  const showOtherChanges = (now: OrderDetail): boolean => {
    const merged = mergeConcurrentEdits(before, latest.current, now);
    if (!merged) return false;
    setBefore(now);
    change(() => merged);
    return true;
  };

  const isChanged = !isSameCart(cart, cartOf(before));
  return {before, cart, isChanged, change, changeWithinLimit, checkLimit, catchUp: showOtherChanges};
}

export type EditedCart = ReturnType<typeof useCart>;
