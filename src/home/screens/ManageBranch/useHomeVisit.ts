import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {useInterval} from '@/base/useInterval';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {setUnleashContext} from '@/config/flagClient';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {isBranchTutorialDue} from '@/features/popups/tutorials/branchTutorial';
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {useToday} from '@/i18n/useToday';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsRestaurant, isOnboardingDue} from '@/store/operations/restaurant';
import {eventPopup} from '@/store/state/popup';
import {useRestaurant} from '@/store/useRestaurant';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

import {trackCheckManualOpen, trackImpressHome} from '../../homeTracker';
import {openOtherShops} from '../../openOtherShops';
import {actionsHome} from '../../operations/home';
import {usePopupHold} from '../../usePopupHold';
import {useReturnedFrom} from '../../useReturnedFrom';

const FIVE_MINUTES = 300_000;
const QUARTER_OF_AN_HOUR = 900_000;
const IMPRESSION_DELAY = 500;
const PROMPT_DELAY = 100;
/** Longer than after other screens. */
const TUTORIAL_REST = 1000;

/** Whether the business being managed was taken off the delivery service. The branch list has asked for chains. */
const askWhetherBlocked = async () =>
  !businessSelectors.isChain(getStore().getState()) && (await shouldShowDeliveryDisallowedDetail());

/** A link or a notification may have opened another page over the home, and a new shop's first steps open in a moment. */
const isStaying = () => getCurrentRoute() === 'manageBranch' && !isOnboardingDue(getStore().getState());

/** Explains the home once, before any popup, as soon as no new order waits. Returns what tells that the first steps are done. */
function useTutorial(holdPopups: ReturnType<typeof usePopupHold>) {
  const isFocused = useIsFocused();
  const isBusy = useMightHaveNewOrder();
  const [wasLedOn, setWasLedOn] = useState(false);
  const isDue = useAppSelector(state => isBranchTutorialDue(state) && (wasLedOn || !isOnboardingDue(state)));
  // The device may be unable to remember it.
  const wasShown = useRef(false);
  useEffect(() => {
    if (!isFocused || !isDue || wasShown.current) return;
    holdPopups(TUTORIAL_REST);
    if (isBusy) return;
    wasShown.current = true;
    navigate('tutorialManageBranch');
  }, [isFocused, isDue, isBusy, holdPopups]);
  return () => setWasLedOn(true);
}

/**
 * What happens when a shop's home opens: a shop without delivery is told why, any other is brought up to date, now and
 * every five minutes. The home stays mounted while links and notifications lead from one shop to another, so each shop
 * gets its own opening. Returns what brings it up to date on request; a new `askedAt` is such a request, too.
 */
export function useHomeVisit(askedAt?: number) {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const isFocused = useIsFocused();
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  const holdPopups = usePopupHold('home');
  const explainAfterSteps = useTutorial(holdPopups);
  const isMounted = useRef(false);
  /** `null` after another shop was managed behind other pages: what the home had loaded went with it. */
  const visitedId = useRef<number | null>(undefined);
  const visitedOn = useRef(today);
  const loadedAt = useRef(0);
  /** Whose staff have still to say that it opens today. */
  const unansweredId = useRef<number>(undefined);
  const businessId = business?.id;

  const refreshBusiness = async () => {
    if (!(await dispatch(actionsHome.refreshBusiness()))) return;
    // Whatever the staff have opened meanwhile comes first: they are asked when they are back.
    if (getCurrentRoute() !== 'manageBranch') {
      unansweredId.current = getStore().getState().restaurant.value?.id;
      return;
    }
    trackCheckManualOpen();
    setTimeout(() => {
      if (!isMounted.current) return;
      holdPopups();
      navigate('manualOpen');
    }, PROMPT_DELAY);
  };

  const refresh = () => {
    const isRefreshed = refreshBusiness();
    loadedAt.current = Date.now();
    dispatch(actionsHome.refreshSections());
    return isRefreshed;
  };

  const open = async (id: number) => {
    const isBusinessBlocked = await askWhetherBlocked();
    const shown = getStore().getState().restaurant.value;
    if (!isMounted.current || shown?.id !== id) return;
    if (isBusinessBlocked) {
      const isInFront = getCurrentRoute() === 'manageBranch';
      // Whatever the staff have opened meanwhile comes first. They are asked when they are back, and so are those of a
      // single shop: they come back only when a link or a question led on from there.
      if (!isInFront || !selectHasOtherShops(getStore().getState())) visitedId.current = undefined;
      if (isInFront) navigate('deliveryDisallowedDetail');
      return;
    }
    fireAndForget(refresh());
    dispatch(actionsRestaurant.showHolidayPopup(shown.businessInformation.id));
    fireAndForget(dispatch(actionsAnnouncement.showAnnouncementPopup(shown.businessInformation.id)));
    dispatch(actionsHome.showCondimentNotice());
    dispatch(actionsHome.showTranslationNotice());
    dispatch(actionsRestaurant.showTutorialGp(shown));
    if (!isStaying()) dispatch(eventPopup.putOffHomePopups());
    if (typeof shown.menuApproved === 'boolean') {
      setTimeout(trackImpressHome, IMPRESSION_DELAY, shown.menuApproved, true);
    }
  };

  const latest = useRef({open, businessId});
  useEffect(() => {
    latest.current = {open, businessId};
  });

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  useEffect(() => {
    if (businessId) fireAndForget(setUnleashContext({userId: String(businessId)}));
  }, [businessId]);

  /** Staff are back at a home that stands open. What comes with a visit would ask them the same again. */
  const lookAnew = useEffectEvent(() => {
    if (!businessId || Date.now() < loadedAt.current + QUARTER_OF_AN_HOUR) return;
    loadedAt.current = Date.now();
    dispatch(actionsHome.refreshQuietly());
  });
  useEffect(() => {
    // The home of a single shop opens once in a run of the app, which may last for weeks: each day begins with a visit.
    if (visitedOn.current !== today) visitedId.current = null;
    visitedOn.current = today;
    if (visitedId.current === businessId) {
      if (isScreenVisible) lookAnew();
      return;
    }
    visitedId.current = isScreenVisible ? businessId : null;
    if (!isScreenVisible) {
      // A link may have opened a page over the home already, which wants to know whether an order waits.
      if (businessId) dispatch(actionsHome.countOrders());
      return;
    }
    // Whoever goes back from the page that says why a shop is closed has left that shop.
    if (businessId === undefined) openOtherShops();
    else void latest.current.open(businessId);
  }, [isScreenVisible, businessId, today, dispatch]);

  // A new shop is led to its first steps while the home still raises its popups.
  useEffect(() => {
    if (!isFocused && getCurrentRoute().startsWith('onboarding')) holdPopups();
  }, [isFocused, holdPopups]);

  // The platform lets a new shop in hours after its steps: nobody can order before its menu is approved.
  const {grossProfitInformation, deliveryDisallowed} = business?.businessInformation ?? {};
  const isLetIn = Boolean(grossProfitInformation?.enabled) && !deliveryDisallowed;
  useEffect(() => {
    if (isLetIn) dispatch(actionsHome.approveMenu());
  }, [isLetIn, businessId, dispatch]);

  const takeLeftFor = useReturnedFrom();
  const showWhatWaited = useEffectEvent(() => {
    dispatch(eventPopup.bringBackHomePopups());
    const leftFor = takeLeftFor();
    if (leftFor.startsWith('onboarding')) explainAfterSteps();
    // The list may have counted the orders of all branches meanwhile.
    if (leftFor === 'order' && businessId) dispatch(actionsHome.countOrders());
    if (unansweredId.current === businessId) fireAndForget(refreshBusiness());
    unansweredId.current = undefined;
  });
  useEffect(() => {
    if (!isFocused) return;
    showWhatWaited();
    return () => void dispatch(eventPopup.putOffHomePopups());
  }, [isFocused, dispatch]);

  const ask = useEffectEvent(() => fireAndForget(refreshBusiness()));
  // The first opening has asked by itself.
  const answeredAt = useRef(askedAt);
  useEffect(() => {
    if (askedAt === answeredAt.current) return;
    answeredAt.current = askedAt;
    ask();
  }, [askedAt]);
  useInterval(() => fireAndForget(refreshBusiness()), FIVE_MINUTES);
  useRetryOnReconnect(() => dispatch(actionsHome.loadFailed()));

  // Going back to the other shops leaves this one, but not one that was chosen to open next.
  useEffect(
    () => () => {
      const {dispatch, getState} = getStore();
      if (getRemoteConfigValue('pendingCampaignsToastEnabled')) dispatch(actionsCampaign.resetCampaign());
      const isStillManaged = getState().restaurant.value?.id === latest.current.businessId;
      if (!selectHasOtherShops(getState()) || !isStillManaged) return;
      fireAndForget(setUnleashContext({userId: undefined}));
      dispatch(actionsRestaurant.reset());
    },
    [],
  );

  return refresh;
}
