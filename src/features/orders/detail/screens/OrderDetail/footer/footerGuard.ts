import {createContext, useLayoutEffect, useRef, useState} from 'react';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {handleAcceptedByOthers} from '@/features/orders/order/acceptance';
import {hasAutoAccept} from '@/features/orders/order/cancelTerms';
import {copyPress, hasPressedButtonOf} from '@/features/orders/order/changeOrderUnlessBusy';
import {tellOrderChanged} from '@/features/orders/order/overtaken';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {MISPRESS_MS} from '@/ui/ignoreEarlyPresses';
import {useIsDialogOpen} from '@/ui/openDialogs';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

// Others may change an order while staff are about to press its button. For example, a colleague accepts the order, and
// "Ready", which calls a rider, replaces "Accept" under the finger. A press soon after that may be meant for "Accept",
// so it only tells staff what has happened:
// - 12:00:00 Staff see "Accept".
// - 12:00:05 A colleague accepts the order. Staff see "Ready" in the same place.
// - 12:00:06 Staff press. They read that the order is accepted, and no rider is called.
// - 12:00:10 Staff press again. This marks the order as ready.

/**
 * Gets each press on the footer, with the action of the pressed button. There is no action if the press has hit no
 * button, or a button that has just appeared and still ignores presses.
 */
export const FooterPressContext = createContext((action?: () => void) => action?.());

/** If a button has replaced another one, a press within this time may still be meant for the old button. */
const MISTAKE_MS = 3000;

/**
 * The same for a press on the button that has replaced "Ready", such as "Picked up". This time is shorter, since staff
 * at the counter press "Picked up" at once.
 */
const MISTAKE_AFTER_READY_MS = 2 * MISPRESS_MS;

const statusesWithStep = new Set<string>([
  ORDER_STATUS.CREATED,
  ORDER_STATUS.PENDING_ADD,
  ORDER_STATUS.READY_TO_PICK_UP,
]);

/** Returns the next step of the order. If the next step changes, another button appears in the same place. */
function getNextStep(order: OrderDetail | ListedOrder) {
  // A table's order has the button "Finish order" in place of "Ready", so both count as the step "ready".
  const canFinish = order.customerType === CUSTOMER_TYPE.DINE_IN && order.orderStatus === ORDER_STATUS.IN_PROGRESS;
  if (canFinish || getIsReadyToPickupAble(order)) return 'ready';
  return statusesWithStep.has(order.orderStatus) ? order.orderStatus : undefined;
}

/** A step whose button another button has replaced. `seenAt`: when staff could first see the new button. */
type ReplacedStep = {step: string; seenAt?: number};

/** True if staff have seen the new button for this long. False if they haven't seen it yet. */
const isSeenFor = ({seenAt}: ReplacedStep, ms: number) => seenAt !== undefined && performance.now() >= seenAt + ms;

/**
 * Returns the step whose button has disappeared with this change of the order, if staff may still mean this button.
 * `earlier`: the step that an earlier change has replaced.
 */
function findReplacedStep(
  before: OrderDetail | ListedOrder,
  order: OrderDetail,
  earlier?: ReplacedStep,
): ReplacedStep | undefined {
  const hasNewButton = getNextStep(order) !== undefined;
  if (!hasNewButton) return undefined;

  const oldStep = getNextStep(before);
  // Staff who have changed the order themselves expect the new button. But after a press on "Set as Inprogress", the
  // button that finishes the table's order appears in the same place, so guard against a second press.
  const isNewButtonExpected = hasPressedButtonOf(before) && oldStep !== ORDER_STATUS.PENDING_ADD;
  if (isNewButtonExpected) return undefined;

  // If others accept the order and then mark it as ready, staff here may still mean "Accept".
  const mayMeanEarlierStep = earlier !== undefined && !isSeenFor(earlier, MISTAKE_MS);
  const meantStep = mayMeanEarlierStep ? earlier.step : oldStep;
  return meantStep ? {step: meantStep} : undefined;
}

/** Returns the function for `FooterPressContext`. */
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
    const hasSameButton = getNextStep(before) === getNextStep(order);
    if (hasSameButton) copyPress(before, order);
    else replacedStep.current = findReplacedStep(before, order, replacedStep.current);
    if (replacedStep.current && isFooterVisible) replacedStep.current.seenAt ??= performance.now();
    lastOrder.current = order;
  }, [order, isFooterVisible]);

  return (action?: () => void) => {
    const replaced = replacedStep.current;
    // Each change of the order explains one press at most.
    replacedStep.current = undefined;
    // A press that has hit no button isn't urgent, so it keeps the longer time.
    const isUrgent = action !== undefined && replaced?.step === 'ready';
    const mistakeMs = isUrgent ? MISTAKE_AFTER_READY_MS : MISTAKE_MS;
    const isMistake = replaced !== undefined && !isSeenFor(replaced, mistakeMs);
    if (!order || !isMistake) return action?.();
    // `handleAcceptedByOthers` may ask staff whether the order has a ticket. Skip this question if the shop accepts
    // orders automatically, since its devices then print the tickets.
    if (replaced.step === ORDER_STATUS.CREATED && !hasAutoAccept(order)) fireAndForget(handleAcceptedByOthers(order));
    else dispatch(tellOrderChanged(order));
  };
}
