/*
 * Decides what a press on the order button does and carries it out. The shop and the test mode
 * give the action, and the action leads to the orders, to a popup or to the checklist screen. The
 * hook only keeps which popup is open, and the caller renders it. The popup about card payments
 * stands in front of the orders, so closing it with closeEpaymentPopup continues to them.
 */
import {useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {openOrdersForNotices} from '@/features/orders/order/todaysOrders';
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurant} from '@/store/useRestaurant';
import {ETodayOrderButton} from '@/ui/tabRoutes';

import {getOrderButtonAction, mustExplainEPayment, selectNewOrderNotices} from './orderButton';

type Popup = 'notDisplayed' | 'openSoon' | 'outOfRegion' | 'ePayment';

const trackPress = (ec: string, ev: string) =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'todayOrderButton', cd: 'manageBranch', ev});

/**
 * Reads the store at the moment of the call, not at the last render, so the notices are current
 * when the orders open.
 */
const goToOrders = () => openOrdersForNotices(selectNewOrderNotices(getStore().getState()));

/** Returns the action of the order button, the function for a press on it, and the popup that the press has opened. */
export function useOrderPress() {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const action = getOrderButtonAction(business, useIsTestMode());
  // Counts notices of any shop, unlike goToOrders, which passes on only those of the managed shop.
  const hasNoticesOfAnyShop = useAppSelector(({notification}) => notification.localNotification.length > 0);
  const ePaymentPopups = useAppSelector(({storage}) => storage.popup_today_order);
  const isEPaymentNew = useAppSelector(state => mustExplainEPayment(state, business?.id));
  const [popup, setPopup] = useState<Popup>();
  // Records nothing. If the card payment popup were closed with this alone, the next press could
  // show it again.
  const closePopup = () => setPopup(undefined);

  const openOrders = () => {
    // Hides the tooltip above this button.
    if (hasNoticesOfAnyShop) fireAndForget(dispatch(actionsStorage.set('firstTimeOrderTab', true)));
    // This press stops at the popup, and closeEpaymentPopup opens the orders afterwards.
    if (isEPaymentNew) {
      trackPress('onPressOpenEpayment', 'openEpayment');
      setPopup('ePayment');
    } else {
      trackPress('onPressOpenTodayOrder', 'openOrder');
      goToOrders();
    }
  };

  const explainRegion = () => {
    if (business?.businessInformation.inOpenSoonServiceRegion) {
      trackPress('onPressOpenSoonServiceRegion', 'openSoonServiceRegion');
      setPopup('openSoon');
    } else {
      trackPress('onPressOutOfServiceRegion', 'outOfServiceRegion');
      setPopup('outOfRegion');
    }
  };

  // A popup explains the case where delivery is disallowed. Otherwise the checklist opens, and no
  // popup is set.
  const explainMissingShop = () => {
    if (business?.businessInformation.deliveryDisallowed) setPopup('notDisplayed');
    else navigate('checklistDisplayStoreOnRoamly');
  };

  // For Empty, a press does nothing.
  const press = () => {
    switch (action) {
      case ETodayOrderButton.ShowTodayOrder:
        return openOrders();
      case ETodayOrderButton.OutOfServiceRegion:
        return explainRegion();
      case ETodayOrderButton.NotDisplayOnRoamly:
        return explainMissingShop();
      case ETodayOrderButton.Empty:
    }
  };

  // The false stored under the shop's id is what mustExplainEPayment looks for, so the popup
  // doesn't return for this shop. The setting is one object for all shops, hence the spread:
  // closing it for shop 9 turns {7: false} into {7: false, 9: false}. Without an id nothing is
  // stored, but the orders still open.
  const closeEpaymentPopup = () => {
    customTrackEvent({ec: 'ePaymentPopup', ea: EVENT_ACTION.click, el: 'gpOnboard', cd: getCurrentRoute()});
    if (business?.id) {
      fireAndForget(dispatch(actionsStorage.set('popup_today_order', {...ePaymentPopups, [business.id]: false})));
    }
    closePopup();
    goToOrders();
  };

  return {action, press, popup, closePopup, closeEpaymentPopup};
}
