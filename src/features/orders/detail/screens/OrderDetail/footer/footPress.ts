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
const MISTAKE_PERIOD = 3000;

/** The counter waits for the kitchen's "Ready", to press "Picked up": only a finger on its way means the old button then. */
const MISTAKE_PERIOD_AFTER_READY = 2 * ON_ITS_WAY;

const statusesWithStep = new Set<string>([
  ORDER_STATUS.CREATED,
  ORDER_STATUS.PENDING_ADD,
  ORDER_STATUS.READY_TO_PICK_UP,
]);

/** What staff can do next: where it changes, another button stands in the same place. */
function getNextStep(order: OrderDetail | ListedOrder) {
  // A table can be closed at any time, also long after its first dishes were due.
  const isServed = order.customerType === CUSTOMER_TYPE.DINE_IN && order.orderStatus === ORDER_STATUS.IN_PROGRESS;
  if (isServed || getIsReadyToPickupAble(order)) return 'ready';
  return statusesWithStep.has(order.orderStatus) ? order.orderStatus : undefined;
}

/** The step that staff could take, until others took it, and when they first could see that. */
type ReplacedStep = {step: string; seenAt?: number};

const isOlderThan = ({seenAt = Infinity}: ReplacedStep, period: number) => performance.now() >= seenAt + period;

/** `earlier`: the step that a change before this one has replaced. */
function findReplacedStep(
  before: OrderDetail | ListedOrder,
  order: OrderDetail,
  earlier?: ReplacedStep,
): ReplacedStep | undefined {
  const oldStep = getNextStep(before);
  // Who means "Accept" still does when others have accepted the order and have it ready in one go.
  const meantStep = earlier && !isOlderThan(earlier, MISTAKE_PERIOD) ? earlier.step : oldStep;
  // After "Set as Inprogress" the page stays open: a second press on that would close the table.
  const isChangedHere = oldStep !== ORDER_STATUS.PENDING_ADD && hasPressed(before);
  const hasNextStep = getNextStep(order) !== undefined;
  return meantStep && hasNextStep && !isChangedHere ? {step: meantStep} : undefined;
}

/**
 * A button of the foot gives way to the next one: "Accept" to "Ready", which calls a rider. Where others did that, or the
 * shop accepts by itself, staff may still mean the old one. So their next press only tells them what the order is now, if
 * it comes soon after they could see that.
 */
export function useFootPress(orderId: number, order: OrderDetail | undefined) {
  const dispatch = useAppDispatch();
  const isUnderDialog = useIsUnderDialog();
  const isFooterVisible = useIsScreenVisible() && !isUnderDialog;
  // Staff have opened it as the list had it.
  const [listedOrder] = useState(() => findOrderInLists(getStore().getState().orders, orderId));
  const lastOrder = useRef<OrderDetail | ListedOrder>(listedOrder);
  const replacedStep = useRef<ReplacedStep>(undefined);

  useLayoutEffect(() => {
    if (!order) return;
    const before = lastOrder.current ?? order;
    if (getNextStep(before) === getNextStep(order)) keepPress(before, order);
    else replacedStep.current = findReplacedStep(before, order, replacedStep.current);
    if (replacedStep.current && isFooterVisible) replacedStep.current.seenAt ??= performance.now();
    lastOrder.current = order;
  }, [order, isFooterVisible]);

  return (act?: () => void) => {
    const replaced = replacedStep.current;
    const period = act && replaced?.step === 'ready' ? MISTAKE_PERIOD_AFTER_READY : MISTAKE_PERIOD;
    replacedStep.current = undefined;
    if (!order || !replaced || isOlderThan(replaced, period)) return act?.();
    // What a shop accepts by itself, its devices print by themselves.
    if (replaced.step === ORDER_STATUS.CREATED && !hasAutoAccept(order)) fireAndForget(handleAcceptedByOthers(order));
    else dispatch(tellOvertaken(order));
  };
}
