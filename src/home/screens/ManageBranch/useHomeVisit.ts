import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {useInterval} from '@/base/useInterval';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {setUnleashContext} from '@/config/flagClient';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {isBranchTutorialDue} from '@/features/popups/tutorials/branchTutorial';
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {useToday} from '@/i18n/useToday';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsRestaurant, isOnboardingDue} from '@/store/operations/restaurant';
import {eventPopup} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

import {trackCheckManualOpen, trackImpressHome} from '../../homeTracker';
import {openOtherShops} from '../../openOtherShops';
import {actionsHome} from '../../operations/home';
import {usePopupPause} from '../../usePopupPause';
import {useReturnedFrom} from '../../useReturnedFrom';

// The home loads its data and queues its popups once for each *visit*. A visit begins when staff see the home of
// another shop, and on each new day, since the home may stay mounted for weeks. During a visit, only the shop reloads
// regularly.

/** During a visit, the shop reloads this often. */
const REFRESH_MS = 300_000;

/** If staff come back to the home during a visit, data that is older than this reloads. */
const OLD_AFTER_MS = 900_000;

/** Delay between the beginning of a visit and its tracking event. */
const IMPRESSION_DELAY_MS = 500;

/** Delay between a reload of the shop and the page that asks staff whether the shop opens today. */
const QUESTION_DELAY_MS = 100;

/** Delay between the end of the tutorial and the next popup. */
const TUTORIAL_PAUSE_MS = 1000;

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

/**
 * Opens the tutorial of the home once on each device, before any popup, and only while no new order waits for staff. In
 * a new shop, the tutorial comes after the onboarding: call `noteOnboardingSeen` then.
 */
function useTutorial(pausePopups: ReturnType<typeof usePopupPause>) {
  const isFocused = useIsFocused();
  const mightHaveNewOrder = useMightHaveNewOrder();
  const [hasSeenOnboarding, setHasSeenOnboarding] = useState(false);
  const isDue = useAppSelector(state => isBranchTutorialDue(state) && (hasSeenOnboarding || !isOnboardingDue(state)));
  // The device also stores that the tutorial was shown, but storing may fail.
  const wasShown = useRef(false);
  useEffect(() => {
    if (!isFocused || !isDue || wasShown.current) return;
    pausePopups(TUTORIAL_PAUSE_MS);
    if (mightHaveNewOrder) return;
    wasShown.current = true;
    navigate('tutorialManageBranch');
  }, [isFocused, isDue, mightHaveNewOrder, pausePopups]);
  return {noteOnboardingSeen: () => setHasSeenOnboarding(true)};
}

/**
 * Approves the menu of a new shop, so that customers can order. The platform enables the shop's commission contract
 * hours after the onboarding.
 */
function useMenuApproval(business: Business | undefined) {
  const dispatch = useAppDispatch();
  const {grossProfitInformation, deliveryDisallowed} = business?.businessInformation ?? {};
  const maySell = Boolean(grossProfitInformation?.enabled) && !deliveryDisallowed;
  const businessId = business?.id;
  useEffect(() => {
    if (maySell) dispatch(actionsHome.approveMenu());
  }, [maySell, businessId, dispatch]);
}

/** Leaves the shop when a user with several shops closes its home, unless the user has just opened another shop. */
function useLeaveShopOnClose(businessId: number | undefined) {
  const leaveShop = useEffectEvent(() => {
    const {dispatch, getState} = getStore();
    if (getRemoteConfigValue('pendingCampaignsToastEnabled')) dispatch(actionsCampaign.resetCampaign());
    const isStillManaged = getState().restaurant.value?.id === businessId;
    if (!selectHasOtherShops(getState()) || !isStillManaged) return;
    fireAndForget(setUnleashContext({userId: undefined}));
    dispatch(actionsRestaurant.reset());
  });
  useEffect(() => () => leaveShop(), []);
}

/** `refreshShop` reloads the shop. Then it asks staff whether the shop opens today, if the platform wants to know. */
function useShopRefresh(pausePopups: ReturnType<typeof usePopupPause>) {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  /** Id of a shop whose staff couldn't be asked, since another page was in front. */
  const unaskedId = useRef<number>(undefined);

  const refreshShop = async () => {
    const mustAskStaff = await dispatch(actionsHome.reloadShop());
    if (!mustAskStaff) return;
    if (getCurrentRoute() !== 'manageBranch') {
      unaskedId.current = getStore().getState().restaurant.value?.id;
      return;
    }
    trackCheckManualOpen();
    setTimeout(() => {
      if (isUnmounted()) return;
      pausePopups();
      navigate('manualOpen');
    }, QUESTION_DELAY_MS);
  };

  /** Call this when staff return to the home. If they couldn't be asked before, `refreshShop` asks them now. */
  const askUnaskedStaff = (shopId?: number) => {
    if (unaskedId.current === shopId) fireAndForget(refreshShop());
    unaskedId.current = undefined;
  };
  return {refreshShop, askUnaskedStaff};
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
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  const pausePopups = usePopupPause('home');
  const {noteOnboardingSeen} = useTutorial(pausePopups);
  const {refreshShop, askUnaskedStaff} = useShopRefresh(pausePopups);
  const isUnmounted = useUnmountCheck();
  /** Id of the shop whose visit has begun, if any. "pending": the next visit begins when staff see the home. */
  const visitedId = useRef<number | 'pending' | undefined>(undefined);
  const visitedDay = useRef(today);
  const loadedAt = useRef(0);

  const refreshAll = () => {
    const shopRefresh = refreshShop();
    loadedAt.current = Date.now();
    dispatch(actionsHome.refreshForVisit());
    return shopRefresh;
  };

  /** Opens the page that says why the shop is blocked, unless staff have opened another page meanwhile. */
  const showDeliveryBlock = () => {
    const isHomeInFront = getCurrentRoute() === 'manageBranch';
    const hasOtherShops = selectHasOtherShops(getStore().getState());
    // End the visit in two cases. When staff come back to the home, a new visit checks the block again:
    // - Another page is in front now, so staff don't see why the shop is blocked.
    // - Staff have no other shop. They can't close the page about the block, but a link or the terms of use may do so.
    if (!isHomeInFront || !hasOtherShops) visitedId.current = undefined;
    if (isHomeInFront) navigate('deliveryDisallowedDetail');
  };

  const beginVisit = useEffectEvent(async (id: number) => {
    const isBlocked = await checkDeliveryBlock();
    const shop = getStore().getState().restaurant.value;
    if (isUnmounted() || shop?.id !== id) return;
    if (isBlocked) {
      showDeliveryBlock();
      return;
    }
    fireAndForget(refreshAll());
    dispatch(queueHomePopups(shop));
    if (typeof shop.menuApproved === 'boolean') {
      const isNewDesign = true;
      setTimeout(trackImpressHome, IMPRESSION_DELAY_MS, shop.menuApproved, isNewDesign);
    }
  });

  // For the feature flags, the shop is the user.
  useEffect(() => {
    if (businessId) fireAndForget(setUnleashContext({userId: String(businessId)}));
  }, [businessId]);

  /** Reloads old data when staff return to the home during a visit. Opens no popups: they come once in each visit. */
  const refreshIfOld = useEffectEvent(() => {
    if (!businessId || Date.now() < loadedAt.current + OLD_AFTER_MS) return;
    loadedAt.current = Date.now();
    dispatch(actionsHome.refreshInBackground());
  });

  // Decides whether a visit begins, goes on, or has to wait until staff see the home.
  useEffect(() => {
    const isNewDay = visitedDay.current !== today;
    visitedDay.current = today;
    const isSameVisit = visitedId.current === businessId && !isNewDay;
    if (isSameVisit) {
      if (isScreenVisible) refreshIfOld();
    } else if (!isScreenVisible) {
      visitedId.current = 'pending';
      // Count the new orders at once: popups on the page in front wait for their number.
      if (businessId) dispatch(actionsHome.countOrders());
    } else {
      visitedId.current = businessId;
      // Staff may have closed the page that says why their shop is blocked. Then no shop is open, and they choose one.
      if (businessId === undefined) openOtherShops();
      else void beginVisit(businessId);
    }
  }, [isScreenVisible, businessId, today, dispatch]);

  // When the onboarding of a new shop opens, the home may still queue popups. They must not cover the onboarding.
  useEffect(() => {
    if (!isFocused && getCurrentRoute().startsWith('onboarding')) pausePopups();
  }, [isFocused, pausePopups]);

  useMenuApproval(business);

  const takeReturnedFrom = useReturnedFrom();
  const onReturn = useEffectEvent(() => {
    dispatch(eventPopup.bringBackHomePopups());
    const returnedFrom = takeReturnedFrom();
    if (returnedFrom.startsWith('onboarding')) noteOnboardingSeen();
    // The order list may have replaced the number of this shop's new orders by the number for all branches.
    if (returnedFrom === 'order' && businessId) dispatch(actionsHome.countOrders());
    askUnaskedStaff(businessId);
  });
  useEffect(() => {
    if (!isFocused) return;
    onReturn();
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
