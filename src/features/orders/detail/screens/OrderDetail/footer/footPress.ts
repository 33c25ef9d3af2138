import {createContext, useLayoutEffect, useRef, useState} from 'react';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {handleAcceptedByOthers} from '@/features/orders/order/acceptance';
import {hasAutoAccept} from '@/features/orders/order/cancelTerms';
import {hasPressed, keepPress} from '@/features/orders/order/changeOrderUnlessBusy';
import {tellOvertaken} from '@/features/orders/order/overtaken';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {ON_ITS_WAY, useIsUnderDialog} from '@/ui/useMispressGuard';

/** Hears of each press on the foot, with what its button does: nothing, where it fell beside them or came too early. */
export const FootPress = createContext((act?: () => void) => act?.());

/** Milliseconds. Whoever has looked at the foot for so long presses what it says. */
const LONGEST_MISTAKE = 3000;

/** The counter waits for the kitchen's "Ready", to press "Picked up": only a finger on its way means the old button then. */
const LONGEST_WAY = 2 * ON_ITS_WAY;

const steps = new Set<string>([ORDER_STATUS.CREATED, ORDER_STATUS.PENDING_ADD, ORDER_STATUS.READY_TO_PICK_UP]);

/** What staff can do next: where it changes, another button stands in the same place. */
function stepOf(order: OrderDetail | ListedOrder) {
  // A table can be closed at any time, also long after its first dishes were due.
  const isServed = order.customerType === CUSTOMER_TYPE.DINE_IN && order.orderStatus === ORDER_STATUS.IN_PROGRESS;
  if (isServed || getIsReadyToPickupAble(order)) return 'ready';
  return steps.has(order.orderStatus) ? order.orderStatus : undefined;
}

/** The step that staff could take, until others took it, and when they first could see that. */
type Taken = {step: string; seenAt?: number};

const isOver = ({seenAt = Infinity}: Taken, longest: number) => performance.now() >= seenAt + longest;

/**
 * A button of the foot gives way to the next one: "Accept" to "Ready", which calls a rider. Where others did that, or the
 * shop accepts by itself, staff may still mean the old one. So their next press only tells them what the order is now, if
 * it comes soon after they could see that.
 */
export function useFootPress(orderId: number, order: OrderDetail | undefined) {
  const dispatch = useAppDispatch();
  const isUnderDialog = useIsUnderDialog();
  const isSeen = useIsScreenVisible() && !isUnderDialog;
  // Staff have opened it as the list had it.
  const [listed] = useState(() => findOrderInLists(getStore().getState().orders, orderId));
  const shown = useRef<OrderDetail | ListedOrder>(listed);
  const taken = useRef<Taken>(undefined);

  useLayoutEffect(() => {
    if (!order) return;
    const before = shown.current ?? order;
    const [old, step] = [stepOf(before), stepOf(order)];
    if (old === step) {
      keepPress(before, order);
    } else {
      // Who means "Accept" still does when others have accepted the order and have it ready in one go.
      const meant = taken.current && !isOver(taken.current, LONGEST_MISTAKE) ? taken.current.step : old;
      // After "Set as Inprogress" the page stays open: a second press on that would close the table.
      const isKnown = old !== ORDER_STATUS.PENDING_ADD && hasPressed(before);
      taken.current = meant && step && !isKnown ? {step: meant} : undefined;
    }
    if (taken.current && isSeen) taken.current.seenAt ??= performance.now();
    shown.current = order;
  }, [order, isSeen]);

  return (act?: () => void) => {
    const change = taken.current;
    const longest = act && change?.step === 'ready' ? LONGEST_WAY : LONGEST_MISTAKE;
    taken.current = undefined;
    if (!order || !change || isOver(change, longest)) return act?.();
    // What a shop accepts by itself, its devices print by themselves.
    if (change.step === ORDER_STATUS.CREATED && !hasAutoAccept(order)) fireAndForget(handleAcceptedByOthers(order));
    else dispatch(tellOvertaken(order));
  };
}
