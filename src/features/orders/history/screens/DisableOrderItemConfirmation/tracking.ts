/*
 * Sends the analytics events for marking items as sold out. Each tracker goes through `track`,
 * which adds the data of the order in the `disableOrderItemConfirmation` state to the event's own
 * fields. `countSoldOut` sends nothing: it turns the three lists of that state into counts.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getDriverArrivedVisibleEnabled} from '@/config/flags';
import {buildCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';

import {selectSoldOutItemsShop} from './soldOutItems';

const screen = 'selectMenuOutOfStock';

/** Returns the data about the order that all events have. */
function orderData() {
  // Read from the store at the moment of the event, so the trackers also work outside components
  // and need no order as a parameter.
  const state = getStore().getState();
  const {order} = state.disableOrderItemConfirmation;
  const shop = selectSoldOutItemsShop(state);
  // Without an order or a shop this gives no object. Spreading that adds nothing, so the event
  // still goes out, only without order data.
  return order && shop && buildCustomTrackOrderData(order, shop, getDriverArrivedVisibleEnabled());
}

/**
 * `extra` is spread last, so its fields win over order data of the same name.
 */
const track = (ec: string, ea: string, extra?: object) => customTrackEvent({ec, ea, c: {...orderData(), ...extra}});

export const trackOutOfStockDisableScreenImpress = () => track(screen, EVENT_ACTION.impress);

export const trackOutOfStockPeriodSelectModalImpress = () =>
  track(screen, EVENT_ACTION.impress, {layer: 'outOfStockPeriodSelectModal'});

/** `isOn`: the state of the switch before the press. */
export const trackOutOfStockToggle = (menuId: string, isOn: boolean) =>
  track('outOfStockToggle', EVENT_ACTION.click, {menuId, toggleStatus: isOn ? 'OFF' : 'ON'});

export const trackOutOfStockPeriodButton = (status: 'SOLD_OUT_TODAY' | 'SUSPENDED') =>
  track(status === 'SOLD_OUT_TODAY' ? 'outOfStockTodayButton' : 'outOfStockTempButton', EVENT_ACTION.click);

export const trackConfirmOutOfStockClick = (counts: object) => track('comfirmButton', EVENT_ACTION.click, counts);

type Confirmation = RootState['disableOrderItemConfirmation'];

/**
 * Every switch gives one element. A structured dish with two ordered choices gives three: the dish
 * and both choices. Items of `menuItemList` give one each, as they are loaded without choices.
 */
const statusesIn = ({menuItemList, structuredMenuList, promotionMenuList}: Confirmation) => [
  ...menuItemList.map(({gid, availableStatus}) => ({id: gid, status: availableStatus})),
  ...structuredMenuList.map(({gid, availableStatus}) => ({id: gid, status: availableStatus})),
  ...structuredMenuList.flatMap(({properties}) =>
    properties.flatMap(({values}) => values.map(({gid, status}) => ({id: gid, status}))),
  ),
  ...promotionMenuList.map(({id, promotionStatus}) => ({id, status: promotionStatus})),
  ...promotionMenuList.flatMap(({options}) => options.flatMap(({values}) => values)),
];

/** Counts the switches of the screen, and those that are off. The names are those of the analytics event. */
export function countSoldOut(confirmation: Confirmation) {
  const all = statusesIn(confirmation);
  // Everything that isn't `AVAILABLE` counts. With five switches, one `SUSPENDED` and one
  // `OUT_OF_STOCK`, the result is 5 in total and 2 out of stock.
  const soldOut = all.filter(({status}) => status !== 'AVAILABLE');
  return {totalMenu: all.length, outOfStockMenu: soldOut.length, outOfStockMenuIdSelected: soldOut.map(({id}) => id)};
}
