/*
 * Sends the click and impression events of the order list, together with data about the list on
 * screen. Clicks go through `trackClick`, which merges that data with the event's own; answers
 * about readiness are first shaped by `trackConfirmation`. Impressions call `customTrackEvent`
 * themselves, since they have another action. Nothing is kept between calls, so an event describes
 * the store at the moment it is sent.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getDriverArrivedVisibleEnabled} from '@/config/flags';
import {isCloudKitchenBusiness} from '@/features/orders/order/cloudKitchen';
import {findTab} from '@/features/orders/order/orderStates';
import {cookingTimeInSecond} from '@/features/orders/order/orderTracking';
import {selectShownList} from '@/features/orders/order/useOrderList';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {getOrderHeaderInProgressConfig} from './useOrderHeaderInProgressConfig';

/** Returns the data about the list on screen that every event has. */
function getListContext() {
  const state = getStore().getState();
  const businesses = businessSelectors.businessList(state);
  // With a single business, its id is sent whatever branch the store has chosen: one business with
  // id 7 gives "7", also while all branches are chosen.
  const branchId = businesses.length === 1 ? businesses[0]?.id : state.branch.id;
  return {
    tab: state.statusOrderList.status,
    currentBranchId: String(branchId),
    branchIds: businesses.map(({id}) => String(id)),
    service: businesses.find(({id}) => id === state.branch.id)?.businessInformation.uiMode,
  };
}

/**
 * `data` is spread last, so a field of the event would replace one of the same name in the
 * context.
 */
const trackClick = (category: string, data?: object) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, c: {...getListContext(), ...data}});

const getPaidStatus = (isPaid: boolean) => (isPaid ? 'paid' : 'unpaid');

type Confirmation = {orderIndex: number; order: ListedOrder; notShowTodayCheck: boolean};

/** Tracks the answer to the question whether an order is ready to pick up (RTP). */
const trackConfirmation = (category: string, {orderIndex, order, notShowTodayCheck}: Confirmation) =>
  trackClick(category, {
    orderIndex,
    notShowTodayCheck,
    paidStatus: getPaidStatus(order.paid),
    orderType: order.orderType,
    orderId: order.orderId,
    driverArrivedTime: order.driverArrivedTime,
    cookingTimeInSecond: cookingTimeInSecond(order),
  });

/**
 * Tracks events of the order list. The functions read the store only when they are called, so that rows don't render
 * again for each new order.
 */
export const orderListTracker = {
  // `extra` is merged last. The confirmation popup uses it to add its `layer`, and is thus tracked
  // as an impression of the list, with the same category.
  trackOrderListImpress(extra?: object) {
    // Only the orders that the store holds for this list are counted.
    const orders = selectShownList(getStore().getState()).items;
    const {enabled, title} = getOrderHeaderInProgressConfig();
    const context = getListContext();
    // Spreading `false` adds no key. So the ids of orders with an arrived driver are missing while
    // the flag is off, but an empty array if it is on and no driver has arrived. Likewise, the
    // banner text is only sent on the IN_PROGRESS tab.
    customTrackEvent({
      ec: 'newOrder',
      ea: EVENT_ACTION.impress,
      ev: String(orders.length),
      c: {
        ...context,
        readyToPickupButton: !isCloudKitchenBusiness(),
        ...(getDriverArrivedVisibleEnabled() && {
          driverArrivedOrderId: orders.filter(order => order.driverArrivedTime).map(({orderId}) => orderId),
        }),
        ...(enabled && context.tab === 'IN_PROGRESS' && {bannerText: title}),
        ...extra,
      },
    });
  },

  trackBranchSelectClick: () => trackClick('branchSelectButton'),
  trackReadyToPickupClick: (cookingTimeInSecond: number) => trackClick('readyToPickupButton', {cookingTimeInSecond}),
  trackBannerInfoClick: () => trackClick('bannerInfoButton'),
  // A tab without a tracking name of its own is tracked as "orderTab"; `status` still tells which
  // one it was.
  trackOrderListTabClick: (status: string) => trackClick(findTab(status)?.trackedAs ?? 'orderTab', {status}),

  // The caller decides about `driverArrivedTime`: `openAndTrackOrder` passes undefined while the
  // flag is off.
  trackOrderClick: (
    isPaid: boolean,
    orderIndex: number,
    orderType: string,
    orderId: string,
    driverArrivedTime?: number | null,
  ) =>
    trackClick('orderButton', {paidStatus: getPaidStatus(isPaid), orderIndex, orderType, orderId, driverArrivedTime}),

  trackReadyToPickupIntroImpress: () =>
    customTrackEvent({ec: 'introReadyToPickup', ea: EVENT_ACTION.impress, c: getListContext()}),
  trackReadyToPickupIntroClick: (category: string) => trackClick(category),
  trackConfirmReadyToPickupButton: (data: Confirmation) => trackConfirmation('confirmRTPButton', data),
  trackNotReadyToPickupButton: (data: Confirmation) => trackConfirmation('notReadyRTPButton', data),
};

/** Not a hook, in spite of its name. */
export const useOrderListTracker = () => orderListTracker;
