/*
 * Supplies what happens when a row of the settings is pressed. Plain pages share `pageOpener`,
 * which tracks the press and then navigates; rows that need the store, a badge or another app have
 * handlers of their own inside the hook. Each section calls the hook for itself and picks the
 * handlers it needs. Work that takes time is started without waiting, so the handlers return at
 * once.
 */
import {RATE_APP_URL} from '@/base/constants/addresses';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {RouteName} from '@/navigation/routeTypes';
import {useExpatTranslationReddotByKey} from '@/shared/shop/expatTranslation';
import {useSignup} from '@/shared/shop/useSignup';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';
import {openOutside} from '@/ui/alertIfDeviceFails';

import {settingsTracker} from '../../settingsTracker';
import {openFeedbackMail} from './feedback';
import {loadAndOpenStaff} from './loadAndOpenStaff';

/**
 * Returns the handler instead of navigating. `track` is called without its object, so a tracker
 * passed here must not rely on `this`.
 */
const pageOpener = (route: RouteName, track?: () => void) => () => {
  track?.();
  navigate(route);
};

/**
 * Built once, as these handlers need nothing from React. The key is what the sections use and may
 * differ from the route: `autoCall` opens 'contactInfo'.
 */
const pages = {
  workingHour: pageOpener('workingHour', settingsTracker.trackWorkingHour),
  omxService: pageOpener('omxService', settingsTracker.trackServiceSetting),
  contract: pageOpener('contract', settingsTracker.trackContract),
  autoCall: pageOpener('contactInfo', settingsTracker.trackAutoCallSetting),
  acceptOrder: pageOpener('acceptOrderSetting', settingsTracker.trackAcceptedOrderSetting),
  salesDisplaySetting: pageOpener('salesDisplaySetting'),
  reportEmail: pageOpener('reportEmail', settingsTracker.trackReportEmail),
  bankAccountInfo: pageOpener('bankAccountInfo', settingsTracker.trackBankAccountInfo),
  account: pageOpener('account', settingsTracker.trackAccount),
  receipt: pageOpener('receiptSetting', settingsTracker.trackReceipt),
  notification: pageOpener('notificationSound', settingsTracker.trackNotification),
  support: pageOpener('supportCenter', settingsTracker.trackSupport),
  pdpa: pageOpener('pdpa'),
  termCondition: pageOpener('terms', settingsTracker.trackTermCondition),
};

/**
 * Reads the shop at the time of the press, not of the last render.
 */
const openRewardCard = (): AppThunk => (dispatch, getState) => {
  settingsTracker.trackRewardCard();
  const business = getState().restaurant.value;
  // `mxEnabled` is checked first: a shop that also has `posEnabled` gets the alert and no page.
  if (business?.mxEnabled) dispatch(actionsAlert.setCustomAlert(t('menu.reward_title'), t('menu.reward_body')));
  else navigate(business?.posEnabled ? 'rewardSetting' : 'rewardcardMain');
};

const trackAddBranch = () => customTrackEvent({ec: 'addBranchButton', ea: EVENT_ACTION.click});

/** Returns `navigateSetting`, with a press handler for each row of the settings. */
export function useSetting() {
  const dispatch = useAppDispatch();
  // The red dot on the row "basicInfo", which leads to the platform's translation of the shop's name.
  const basicInfoDot = useExpatTranslationReddotByKey('expatTranslationRestaurantInfo');
  // The flag is true while the staff are being loaded, and `Account` shows its spinner by it.
  const [openStaff, isOpeningStaff] = useOneAtATime(() => dispatch(loadAndOpenStaff()));
  const {onSignup} = useSignup(trackAddBranch, 'home');

  const navigateSetting = {
    ...pages,
    // Only a press while the dot shows passes `scrollTo`, so the target page can lead to the part
    // that the dot is about.
    basicInfo: () => {
      settingsTracker.trackBasicInfo();
      basicInfoDot.update();
      navigate('myRestaurant', basicInfoDot.shouldShow ? {scrollTo: 'basicInfo'} : undefined);
    },
    // The badge goes with the first press, whether or not the signup is completed.
    addBranch: () => {
      void onSignup();
      fireAndForget(dispatch(actionsStorage.set('displayAddBranchNewBadge', false)));
    },
    rewardCard: () => dispatch(openRewardCard()),
    // Marks the row as seen, which removes its "new" badge.
    condimentAndCutlery: () => {
      navigate('cutleryAndCondimentToggle');
      fireAndForget(dispatch(actionsStorage.set('seenCondimentToggle', true)));
    },
    employee: openStaff,
    feedback: () => {
      settingsTracker.trackFeedBack();
      fireAndForget(dispatch(openFeedbackMail()));
    },
    // The result is dropped on purpose; nothing here depends on whether the link opened.
    rateApp: () => {
      settingsTracker.trackRateApp();
      void openOutside(RATE_APP_URL);
    },
  };
  return {navigateSetting, isOpeningStaff, hasBasicInfoDot: basicInfoDot.shouldShow};
}
