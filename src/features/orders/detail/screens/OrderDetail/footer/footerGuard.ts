import {createContext, useLayoutEffect, useRef, useState} from 'react';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {handleAcceptedByOthers} from '@/features/orders/order/acceptance';
import {hasAutoAccept} from '@/features/orders/order/cancelTerms';
import {hasPressed, keepPress} from '@/features/orders/order/changeOrderUnlessBusy';
import {tellOrderChanged} from '@/features/orders/order/overtaken';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {MISPRESS_MS, useIsDialogOpen} from '@/ui/useMispressGuard';

/**
 * Called for each press on the footer. `act`: the action of the pressed button. Undefined if the press hit no button,
 * or a button that has just appeared and still ignores presses.
 */
export const FooterPressContext = createContext((act?: () => void) => act?.());

/** If a button has replaced another one, a press within this time may still be meant for the old button. */
const MISTAKE_MS = 3000;

/**
 * The same time if "Picked up" has replaced "Ready". It is shorter, since staff at the counter wait for "Picked up" and
 * press it at once.
 */
const MISTAKE_AFTER_READY_MS = 2 * MISPRESS_MS;

const statusesWithStep = new Set<string>([
  ORDER_STATUS.CREATED,
  ORDER_STATUS.PENDING_ADD,
  ORDER_STATUS.READY_TO_PICK_UP,
]);

/** Returns the next step of the order. If the next step changes, another button appears in the same place. */
function getNextStep(order: OrderDetail | ListedOrder) {
  // Staff can finish a table's order at any time, also when it is too late to mark the order as ready.
  const canFinish = order.customerType === CUSTOMER_TYPE.DINE_IN && order.orderStatus === ORDER_STATUS.IN_PROGRESS;
  if (canFinish || getIsReadyToPickupAble(order)) return 'ready';
  return statusesWithStep.has(order.orderStatus) ? order.orderStatus : undefined;
}

/**
 * A step whose button is gone, since others have taken the step. `seenAt`: when staff could first see the new button.
 */
type ReplacedStep = {step: string; seenAt?: number};

const isOlderThan = ({seenAt = Infinity}: ReplacedStep, ms: number) => performance.now() >= seenAt + ms;

/**
 * Returns the step whose button has disappeared with this change of the order. Undefined if staff here have made the
 * change themselves, or if there is no new button. `earlier`: the step that an earlier change has replaced.
 */
function findReplacedStep(
  before: OrderDetail | ListedOrder,
  order: OrderDetail,
  earlier?: ReplacedStep,
): ReplacedStep | undefined {
  const oldStep = getNextStep(before);
  // If others accept the order and then mark it as ready, staff here may still mean "Accept".
  const meantStep = earlier && !isOlderThan(earlier, MISTAKE_MS) ? earlier.step : oldStep;
  // After a press on "Set as Inprogress", the button that finishes the table's order appears in the same place. So
  // guard against a second press, although staff here have made the change.
  const isChangedHere = oldStep !== ORDER_STATUS.PENDING_ADD && hasPressed(before);
  const hasNextStep = getNextStep(order) !== undefined;
  return meantStep && hasNextStep && !isChangedHere ? {step: meantStep} : undefined;
}

/**
 * Guards the footer's buttons when others change the order. For example, a colleague accepts the order, and "Ready",
 * which calls a rider, replaces "Accept". A press soon after that may be meant for "Accept", so it only tells staff
 * what has happened. Returns the function for `FooterPressContext`.
 */
export function useFooterGuard(orderId: number, order: OrderDetail | undefined) {
  const dispatch = useAppDispatch();
  const isDialogOpen = useIsDialogOpen();
  const isFooterVisible = useIsScreenVisible() && !isDialogOpen;
  // Staff may have opened the order from a list that still shows its old status.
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
    const ms = act && replaced?.step === 'ready' ? MISTAKE_AFTER_READY_MS : MISTAKE_MS;
    replacedStep.current = undefined;
    if (!order || !replaced || isOlderThan(replaced, ms)) return act?.();
    // `handleAcceptedByOthers` may ask staff whether the order has a ticket. Skip this question if the shop accepts
    // orders automatically, since its devices then print the tickets.
    if (replaced.step === ORDER_STATUS.CREATED && !hasAutoAccept(order)) fireAndForget(handleAcceptedByOthers(order));
    else dispatch(tellOrderChanged(order));
  };
}
