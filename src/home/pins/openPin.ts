/*
 * Runs when the user presses a built-in pin on the home: most handlers send a tracking event and
 * then open a page. The handlers read the store and the remote settings at the moment of the
 * press, not through hooks, so they see current values and work outside a component. `useHomePins`
 * passes them on as bare `onPress` functions, so none of them may rely on `this`.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {actionsStorage} from '@/store/operations/storage';

import {
  trackClickLoanButtonBadge,
  trackMetricsPin,
  trackOnDeal,
  trackOnHelpCenter,
  trackOnPromotion,
  trackOnRewardCard,
  trackOnServiceFee,
  trackPOSSignUp,
  trackPressMarketplace,
  trackPressQrBox,
} from '../homeTracker';
import {selectCanApplyForBankLoan, selectLoanPage} from './lenders';

/**
 * May be empty. Both callers then fall back to `{}`, so the press counts as one from a shop with
 * neither flag.
 */
const getBusiness = () => getStore().getState().restaurant.value;

/** What a press on each pin does. For the sales report, see `useHomePins`. */
export const openPin = {
  // `posEnabled` wins over the remote setting, and `mxEnabled` only picks the type of the list.
  promotion() {
    trackOnPromotion();
    const {posEnabled, mxEnabled} = getBusiness() ?? {};
    if (posEnabled) navigate('promotionType');
    else if (getRemoteConfigValue('selfCouponWebview')) navigate('omxPromotion');
    else navigate('promotionList', {promotionType: mxEnabled ? PromotionType.ROAMLY : PromotionType.SMP});
  },

  serviceFee() {
    // The user has found the finances, so the hint that points to this pin needn't show any more.
    fireAndForget(getStore().dispatch(actionsStorage.set('pressServiceFeeButton', true)));
    trackOnServiceFee();
    navigate('finance');
  },

  metrics() {
    trackMetricsPin(getCurrentRoute());
    navigate('omxMetrics');
  },

  posSignup() {
    trackPOSSignUp();
    navigate('posSubscription');
  },

  qrBox() {
    trackPressQrBox();
    navigate('corvipayMerchant', {page: 'soundbox'});
  },

  roamlyDeal() {
    const site = getStore().getState().config.value?.omxConfig?.roamlyDealUrl;
    if (site) navigate('omxWebview', {url: `${site}/deals/redemption`});
  },

  marketplace() {
    trackPressMarketplace();
    navigate('marketplace');
  },

  // Without a page from `selectLoanPage`, the press is neither tracked nor answered.
  loan() {
    const state = getStore().getState();
    const page = selectLoanPage(state);
    if (!page) return;
    // `RegisterBadge` reports the same `readyForApply` when it appears, so impressions and clicks
    // can be matched.
    trackClickLoanButtonBadge(
      page === 'colendingDescription' && selectCanApplyForBankLoan(state) ? 'readyForApply' : '',
    );
    navigate(page);
  },

  support() {
    trackOnHelpCenter();
    navigate('supportCenterHome');
  },

  deal() {
    trackOnDeal();
    navigate('dealPage');
  },

  // Here `mxEnabled` is checked first, unlike in `promotion`: a shop with both flags gets the
  // alert and stays on the home.
  rewardCard() {
    trackOnRewardCard();
    const {posEnabled, mxEnabled} = getBusiness() ?? {};
    if (mxEnabled) getStore().dispatch(actionsAlert.setCustomAlert(t('menu.reward_title'), t('menu.reward_body')));
    else if (posEnabled) navigate('rewardSetting');
    else navigate('rewardcardMain');
  },
};
