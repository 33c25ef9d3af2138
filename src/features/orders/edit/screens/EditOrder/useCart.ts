import {useRef, useState} from 'react';

import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';

import {type Cart, getPaymentMethod, getPriceLimit, isSameCart, isWithinLimit, toCart} from '../../cart';
import {mergeConcurrentEdits} from '../../mergeConcurrentEdits';
import type {CatchUp} from '../../sendEdit';

type Change = (cart: Cart) => Cart;

/** Returns the edited items of an order, and functions that change them. */
export function useCart(order: OrderDetail, restaurant: Business) {
  const dispatch = useAppDispatch();
  /** The order with the dishes that staff have last seen. */
  const [before, setBefore] = useState(order);
  const [cart, setCart] = useState(() => toCart(order));
  // The screens for dishes and options change the cart later. They need the newest cart, not the one of their render.
  const latest = useRef(cart);

  const change = (apply: Change) => {
    latest.current = apply(latest.current);
    setCart(latest.current);
  };

  /** Returns true if the cart is within the shop's price limit. Otherwise shows an alert. */
  const checkLimit = (wanted: Cart): boolean => {
    if (isWithinLimit(wanted, order, restaurant)) return true;
    const message = t(`order.edit_error_${getPaymentMethod(order)}`, {price: getPriceLimit(order, restaurant)});
    dispatch(actionsAlert.setCustomAlert(t('order.edit_error_title'), message));
    return false;
  };

  /** Makes the change, and returns true, if the price limit allows it. */
  const changeWithinLimit = (apply: Change): boolean => {
    const isAllowed = checkLimit(apply(latest.current));
    if (isAllowed) change(apply);
    return isAllowed;
  };

  const catchUp: CatchUp = now => {
    const merged = mergeConcurrentEdits(before, latest.current, now);
    if (!merged) return false;
    setBefore(now);
    change(() => merged);
    return true;
  };

  const isChanged = !isSameCart(cart, toCart(before));
  return {before, cart, isChanged, change, changeWithinLimit, checkLimit, catchUp};
}

export type EditedCart = ReturnType<typeof useCart>;
