/*
 * Sends the tracking events of the `confirmShopClose` screen: one when it is shown, and one for
 * each press of its three buttons.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

import {getCookingTimeInSecondTrackOrderData, getCustomTrackOrderData} from '@/features/orders/order/orderTracking';

const SCREEN = 'confirmShopClose';

/**
 * Returns a handler, so that the order data are read at each press, not once when this module
 * loads.
 */
const trackClick = (category: string) => () =>
  customTrackEvent({
    cd: SCREEN,
    ec: category,
    ea: EVENT_ACTION.click,
    c: {...getCustomTrackOrderData(), ...getCookingTimeInSecondTrackOrderData()},
  });

export const trackImpressConfirmShopClose = () =>
  customTrackEvent({cd: SCREEN, ec: 'confirmShopClose', ea: EVENT_ACTION.impress, c: getCustomTrackOrderData()});
export const trackPressCallToCustomerButton = trackClick('callToCustomerButton');
export const trackPressCloseMoreThanOneDayButton = trackClick('closeMoreThanOneDayButton');
export const trackPressBackButton = trackClick('backButton');
