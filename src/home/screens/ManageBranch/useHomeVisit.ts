import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef} from 'react';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {useInterval} from '@/base/useInterval';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {setUnleashContext} from '@/config/flagClient';
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsRestaurant, isOnboardingDue} from '@/store/operations/restaurant';
import {eventPopup} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';

import {trackImpressHome} from '../../homeTracker';
import {openShopPicker} from '../../openShopPicker';
import {actionsHome} from '../../operations/home';
import {usePopupPause} from '../../usePopupPause';
import {useReturnedFrom} from '../../useReturnedFrom';
import {useHomeTutorial} from './useHomeTutorial';
import {useLeaveShopOnClose} from './useLeaveShopOnClose';
import {useMenuApproval} from './useMenuApproval';
import {useShopRefresh} from './useShopRefresh';
import {useVisits} from './useVisits';

/** During a visit, the shop reloads this often. */
const REFRESH_MS = 300_000;

/** If staff come back to the home during a visit, data that is older than this reloads. */
const OLD_AFTER_MS = 900_000;

/** Delay between the beginning of a visit and its tracking event. */
const IMPRESSION_DELAY_MS = 500;

/** Returns true if the platform has blocked the shop's delivery. For chains, the list of branches has checked this. */
const checkDeliveryBlock = async () =>
  !businessSelectors.isChain(getStore().getState()) && (await shouldShowDeliveryDisallowedDetail());

/** False if another page is in front of the home, or if the onboarding of a new shop is about to open. */
const isHomeStaying = () => getCurrentRoute() === 'manageBranch' && !isOnboardingDue(getStore().getState());

const queueHomePopups =
  (shop: Business): AppThunk =>
  dispatch => {
    const {id} = shop.businessInformation;
    dispatch(actionsRestaurant.showHolidayPopup(id));
    fireAndForget(dispatch(actionsAnnouncement.showAnnouncementPopup(id)));
    dispatch(actionsHome.showCondimentNotice());
    dispatch(actionsHome.showTranslationNotice());
    dispatch(actionsRestaurant.showTutorialGp(shop));
    if (!isHomeStaying()) dispatch(eventPopup.putOffHomePopups());
  };

/** Opens the page that says why the shop is blocked, unless staff have opened another page meanwhile. */
function showDeliveryBlock(endVisit: () => void) {
  const isHomeInFront = getCurrentRoute() === 'manageBranch';
  const hasOtherShops = selectHasOtherShops(getStore().getState());
  // End the visit in two cases. When staff come back to the home, a new visit checks the block again:
  // - Another page is in front now, so staff don't see why the shop is blocked.
  // - Staff have no other shop. They can't close the page about the block, but a link or the terms of use may do so.
  if (!isHomeInFront || !hasOtherShops) endVisit();
  if (isHomeInFront) navigate('deliveryDisallowedDetail');
}

/**
 * Loads the data of the home and queues its popups, once for each visit. Returns a function that reloads all data, for
 * pull to refresh. `askedAt`: a new value reloads the shop at once.
 */
export function useHomeVisit(askedAt?: number) {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const businessId = business?.id;
  const isFocused = useIsFocused();
  const pausePopups = usePopupPause('home');
  const {noteOnboardingSeen} = useHomeTutorial(pausePopups);
  const {refreshShop, askUnaskedStaff} = useShopRefresh(pausePopups);
  const isUnmounted = useUnmountCheck();
  const loadedAt = useRef(0);

  // For the feature flags, the shop is the user.
  useEffect(() => {
    if (businessId) fireAndForget(setUnleashContext({userId: String(businessId)}));
  }, [businessId]);

  const refreshAll = () => {
    const shopRefresh = refreshShop();
    loadedAt.current = Date.now();
    dispatch(actionsHome.refreshForVisit());
    return shopRefresh;
  };

  const beginVisit = async (id: number, endVisit: () => void) => {
    const isBlocked = await checkDeliveryBlock();
    const shop = getStore().getState().restaurant.value;
    if (isUnmounted() || shop?.id !== id) return;
    if (isBlocked) {
      showDeliveryBlock(endVisit);
      return;
    }
    fireAndForget(refreshAll());
    dispatch(queueHomePopups(shop));
    if (typeof shop.menuApproved === 'boolean') {
      const isNewDesign = true;
      setTimeout(trackImpressHome, IMPRESSION_DELAY_MS, shop.menuApproved, isNewDesign);
    }
  };

  useVisits(businessId, {
    onBegin: (id, endVisit) => {
      // Staff may have closed the page that says why their shop is blocked. Then no shop is open, and they choose one.
      if (id === undefined) openShopPicker();
      else void beginVisit(id, endVisit);
    },
    // Reload old data, but open no popups: they come once in each visit.
    onReturn: () => {
      if (!businessId || Date.now() < loadedAt.current + OLD_AFTER_MS) return;
      loadedAt.current = Date.now();
      dispatch(actionsHome.refreshInBackground());
    },
    // Count the new orders at once: popups on the page in front wait for their number.
    onWait: () => {
      if (businessId) dispatch(actionsHome.countOrders());
    },
  });

  // When the onboarding of a new shop opens, the home may still queue popups. They must not cover the onboarding.
  useEffect(() => {
    if (!isFocused && getCurrentRoute().startsWith('onboarding')) pausePopups();
  }, [isFocused, pausePopups]);

  useMenuApproval(business);

  const takeReturnedFrom = useReturnedFrom();
  const onFocus = useEffectEvent(() => {
    dispatch(eventPopup.bringBackHomePopups());
    const returnedFrom = takeReturnedFrom();
    if (returnedFrom.startsWith('onboarding')) noteOnboardingSeen();
    // The order list may have replaced the number of this shop's new orders by the number for all branches.
    if (returnedFrom === 'order' && businessId) dispatch(actionsHome.countOrders());
    askUnaskedStaff(businessId);
  });
  useEffect(() => {
    if (!isFocused) return;
    onFocus();
    return () => void dispatch(eventPopup.putOffHomePopups());
  }, [isFocused, dispatch]);

  const refreshOnRequest = useEffectEvent(() => fireAndForget(refreshShop()));
  // Ignore the first value of `askedAt`, since the first visit refreshes the shop anyway.
  const handledRequest = useRef(askedAt);
  useEffect(() => {
    if (askedAt === handledRequest.current) return;
    handledRequest.current = askedAt;
    refreshOnRequest();
  }, [askedAt]);
  useInterval(() => fireAndForget(refreshShop()), REFRESH_MS);
  useRetryOnReconnect(() => dispatch(actionsHome.retryFailedLoads()));
  useLeaveShopOnClose(businessId);

  return refreshAll;
}
