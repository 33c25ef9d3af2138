import {RATE_APP_URL} from '@/base/constants/addresses';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {RouteName} from '@/navigation/routeTypes';
import {manageStaff} from '@/shared/namespaces/manageStaff';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useExpatTranslationReddotByKey} from '@/shared/shop/expatTranslation';
import {useSignup} from '@/shared/shop/useSignup';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsStorage} from '@/store/operations/storage';
import {getNamespaceById, type Namespace} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {actionsToast} from '@/ui/operations/toast';

import {settingsTracker} from '../../settingsTracker';
import {writeFeedback} from './feedback';

const leadsTo = (route: RouteName, track?: () => void) => () => {
  track?.();
  navigate(route);
};

const pages = {
  workingHour: leadsTo('workingHour', settingsTracker.trackWorkingHour),
  omxService: leadsTo('omxService', settingsTracker.trackServiceSetting),
  contract: leadsTo('contract', settingsTracker.trackContract),
  autoCall: leadsTo('contactInfo', settingsTracker.trackAutoCallSetting),
  acceptOrder: leadsTo('acceptOrderSetting', settingsTracker.trackAcceptedOrderSetting),
  salesDisplaySetting: leadsTo('salesDisplaySetting'),
  reportEmail: leadsTo('reportEmail', settingsTracker.trackReportEmail),
  bankAccountInfo: leadsTo('bankAccountInfo', settingsTracker.trackBankAccountInfo),
  account: leadsTo('account', settingsTracker.trackAccount),
  receipt: leadsTo('receiptSetting', settingsTracker.trackReceipt),
  notification: leadsTo('notificationSound', settingsTracker.trackNotification),
  support: leadsTo('supportCenter', settingsTracker.trackSupport),
  pdpa: leadsTo('pdpa'),
  termCondition: leadsTo('terms', settingsTracker.trackTermCondition),
};

const openRewardCard = (): AppThunk => (dispatch, getState) => {
  settingsTracker.trackRewardCard();
  const business = getState().restaurant.value;
  if (business?.mxEnabled) dispatch(actionsAlert.setCustomAlert(t('menu.reward_title'), t('menu.reward_body')));
  else navigate(business?.posEnabled ? 'rewardSetting' : 'rewardcardMain');
};

const findOwnGroup = ({restaurant, namespace}: RootState) =>
  getNamespaceById(namespace.namespaceList.value.data, restaurant.value?.namespace?.id ?? '');

/** The group of the managed shop. The list may not have come when the app started, and comes page by page. */
const loadOwnGroup = (): AppThunk<Promise<Namespace | null>> => async (dispatch, getState) => {
  if (!findOwnGroup(getState())) await dispatch(actionsNamespace.getNamespace());
  while (!findOwnGroup(getState()) && (await dispatch(actionsNamespace.loadMoreNamespace())));
  return findOwnGroup(getState());
};

const openEmployees = (): AppThunk<Promise<void>> => async dispatch => {
  settingsTracker.trackEmployee();
  const opener = getCurrentRoute();
  const [own] = await execPromise(dispatch(loadOwnGroup()));
  if (getCurrentRoute() !== opener) return;
  if (own) dispatch(manageStaff(own));
  else dispatch(actionsToast.show(t('manageBranch.errorState.cannotGetData')));
};

const trackAddBranch = () => customTrackEvent({ec: 'addBranchButton', ea: EVENT_ACTION.click});

/** What a press on each setting does. It is reported before it leads anywhere. */
export function useSetting() {
  const dispatch = useAppDispatch();
  const translationDot = useExpatTranslationReddotByKey('expatTranslationRestaurantInfo');
  const [employee, isOpening] = useOneAtATime(() => dispatch(openEmployees()));
  const {onSignup} = useSignup(trackAddBranch, 'home');

  const navigateSetting = {
    ...pages,
    basicInfo: () => {
      settingsTracker.trackBasicInfo();
      translationDot.update();
      navigate('myRestaurant', translationDot.shouldShow ? {scrollTo: 'basicInfo'} : undefined);
    },
    addBranch: () => {
      void onSignup();
      fireAndForget(dispatch(actionsStorage.set('displayAddBranchNewBadge', false)));
    },
    rewardCard: () => dispatch(openRewardCard()),
    condimentAndCutlery: () => {
      navigate('cutleryAndCondimentToggle');
      fireAndForget(dispatch(actionsStorage.set('seenCondimentToggle', true)));
    },
    employee,
    feedback: () => {
      settingsTracker.trackFeedBack();
      fireAndForget(dispatch(writeFeedback()));
    },
    rateApp: () => {
      settingsTracker.trackRateApp();
      void openOutside(RATE_APP_URL);
    },
  };
  return {navigateSetting, isOpening, hasTranslationDot: translationDot.shouldShow};
}
