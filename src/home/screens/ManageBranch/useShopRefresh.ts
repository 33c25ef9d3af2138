import {useEffect, useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {followScreens, getCurrentRoute, isRouteOpen, navigate} from '@/base/navigate';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {showManualOpenNotice} from '@/features/orders/alerts/forcedClose';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

import {trackCheckManualOpen} from '../../homeTracker';
import {actionsHome} from '../../operations/home';
import type {usePopupPause} from '../../usePopupPause';

/** Delay between a reload of the shop and the page that asks staff whether the shop opens today. */
const QUESTION_DELAY_MS = 100;

/** `refreshShop` reloads the shop. Then it asks staff whether the shop opens today, if the platform wants to know. */
export function useShopRefresh(pausePopups: ReturnType<typeof usePopupPause>) {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  /** Id of a shop whose staff haven't answered, since another page was in front or has replaced the question. */
  const unaskedId = useRef<number>(undefined);
  const stopFollowing = useRef(() => {});

  const business = useRestaurant();
  const answeredId = business?.businessSetting?.showPopupManualOpen ? undefined : business?.id;
  // Staff may answer on another device while this one stays on the order list.
  useEffect(() => {
    if (answeredId && answeredId === unaskedId.current) {
      dispatch(actionsNotification.removeManualOpenNotification(answeredId));
    }
  }, [answeredId, dispatch]);

  /** Asks when staff return to the home. Meanwhile a notice asks, since terminals may stay on the order list all day. */
  const askLater = (shop: Business) => {
    unaskedId.current = shop.id;
    showManualOpenNotice(shop);
  };

  const askStaff = (shop: Business) => {
    if (isUnmounted() || isRouteOpen('manualOpen')) return;
    if (getCurrentRoute() !== 'manageBranch') {
      askLater(shop);
      return;
    }
    trackCheckManualOpen();
    pausePopups();
    navigate('manualOpen');
    stopFollowing.current = followScreens(() => {
      if (isRouteOpen('manualOpen')) return;
      stopFollowing.current();
      // After an answer or "back", the home is in front. Another page, such as a new order, has replaced the question.
      if (!isUnmounted() && getCurrentRoute() !== 'manageBranch') askLater(shop);
    });
  };

  const refreshShop = async () => {
    const mustAskStaff = await dispatch(actionsHome.reloadShop());
    const shop = getStore().getState().restaurant.value;
    if (mustAskStaff && shop) setTimeout(askStaff, QUESTION_DELAY_MS, shop);
  };

  /** If the shop fails to reload, the notice stays, so that staff can still answer. */
  const askAgain = async (shopId?: number) => {
    await refreshShop();
    dispatch(actionsNotification.removeManualOpenNotification(shopId));
  };

  /** Call this when staff return to the home. If they haven't answered before, `refreshShop` asks them now. */
  const askUnaskedStaff = (shopId?: number) => {
    // After an answer or "back", the home may open another page at once. That page doesn't replace the question.
    stopFollowing.current();
    if (unaskedId.current === shopId) fireAndForget(askAgain(shopId));
    unaskedId.current = undefined;
  };
  return {refreshShop, askUnaskedStaff};
}
