import {type ComponentType, type ReactNode, useState} from 'react';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {useFeatureFlagEnabled} from '@/config/flags';
import {Pin} from '@/config/homeItems';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {useReportRevampNavigate, useReportRevampVisible} from '@/features/promotions/list/reportRevamp';
import {t} from '@/i18n/i18n';
import {visibleCrmFeature} from '@/shared/reward-cards/visibleCrmFeature';
import {usePermissions} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import type {Permission} from '@/store/permission';
import {useRestaurant, useRestaurantId} from '@/store/useRestaurant';

import {trackOnReport} from '../homeTracker';
import {useRememberedHomeLayout} from '../useRememberedHomeLayout';
import {
  DealIcon,
  RoamlyDeal as DineInDealIcon,
  FinanceIcon,
  Loan as LoanIcon,
  MarketplaceIcon,
  MetricsIcon,
  NoticeMark,
  PosIcon,
  PromotionIcon,
  CorvipayMerchant as QrBoxIcon,
  ReportIcon,
  RewardCardIcon,
  SupportIcon,
} from './icons';
import {selectIsLoanOffered} from './lenders';
import {openPin} from './openPin';
import {NewsDot, RecapBadge, RegisterBadge, ReportRevampBadge} from './pinBadges';
import {FinanceToolTip, FirstTimeTooltip} from './toolTips';
import {useCustomHomePin} from './useCustomHomePin';

/** A button on the home that opens another page. */
export type HomePinRecord = {
  /** Also the id of the pin's remote badge. */
  id: string;
  /** The name of the pin in the remote setting `homePinPriority`. */
  key: string;
  /** An element, or the address of a picture. */
  icon: ReactNode;
  testID: string;
  text: string;
  isVisible?: boolean | null;
  /** True until the app knows whether the pin is visible. Its place stays empty meanwhile. */
  isLoading?: boolean;
  onPress: () => void;
  /** A badge that replaces all others, such as a dot for news. */
  warning?: ReactNode;
  /** Shown if the pin has no remote badge. */
  badge?: ReactNode;
  ToolTip?: ComponentType<{column: number}>;
};

/** A pin, or an empty place for a pin that may load late. */
type PinOrPlace = HomePinRecord | {id: string};

/** True if the user gets reports at an unconfirmed email address. Always false after `reportVerifyTime`. */
const useIsReportUnconfirmed = () =>
  useAppSelector(({userSettings, config}) => {
    const {emailVerifiedTime, subscribeMonthlyReport, subscribeWeeklyReport} = userSettings.value ?? {};
    const isSubscribed = subscribeMonthlyReport || subscribeWeeklyReport;
    return Boolean(isSubscribed && !emailVerifiedTime && Date.now() < (config.value?.dpqConfig?.reportVerifyTime ?? 0));
  });

/** During a reload, returns the last result, so that the pin of the reward card stays. */
function useHasRewardCards() {
  const shopId = useRestaurantId();
  const isFetching = useAppSelector(({crm}) => crm.value.isFetching);
  const isVisible = useAppSelector(visibleCrmFeature);
  const [last, setLast] = useState({shopId, isVisible});
  if (isFetching) return last.isVisible && last.shopId === shopId;
  if (last.isVisible !== isVisible || last.shopId !== shopId) setLast({shopId, isVisible});
  return isVisible;
}

/**
 * Keeps the pins from moving under the user's finger. The pins of the last visit keep their places. A place stays empty
 * if its pin is gone or hasn't loaded yet. New pins come last during this visit.
 */
function useSteadyPins(pins: PinOrPlace[]): PinOrPlace[] {
  const lastIds = useRememberedHomeLayout(
    'homePins',
    pins.map(({id}) => id),
  );
  if (!lastIds) return pins;
  const pinsOfLastVisit = lastIds.map(id => pins.find(pin => pin.id === id) ?? {id});
  const newPins = pins.filter(({id}) => !lastIds.includes(id));
  return [...pinsOfLastVisit, ...newPins];
}

/** Returns all pins, also those that the managed shop doesn't show. */
function useAllPins(): HomePinRecord[] {
  const {currentData: permissions} = usePermissions();
  const hasPermission = (permission: Permission) => permissions.includes(permission);
  const business = useRestaurant();
  const isMart = useIsMart();
  const isMartWithFewPins = useRemoteConfigValue('isShowMartMode') && isMart;
  const hasNoPromotions = useRemoteConfigValue('promotion_disable');
  const hasQrBox = useFeatureFlagEnabled('dpq.omx-app.corvipay-merchant-soundbox.allowed-version');
  const hasDineInDeals = useFeatureFlagEnabled('dpq.omx-app.qx-deal.allowed-version');
  const isLoanOffered = useAppSelector(selectIsLoanOffered);
  const hasRewardCards = useHasRewardCards();
  const marketplace = useAppSelector(state => state.marketplace.value);
  const isReportNew = useReportRevampVisible();
  const openReport = useReportRevampNavigate(isReportNew);
  const isReportUnconfirmed = useIsReportUnconfirmed();
  const customPin = useCustomHomePin();

  const {businessInformation, dpqInformation, gpSummary, posSubscription, posEnabled, mxEnabled} = business ?? {};
  const hasFinances =
    businessInformation?.grossProfitInformation?.enabled ||
    dpqInformation?.pickupInformation?.available ||
    (gpSummary?.outstandingBalance ?? 0) > 0;
  return [
    {
      id: 'promotion',
      key: Pin.Promotion,
      icon: <PromotionIcon />,
      testID: 'promotion',
      text: t('promotion.title'),
      isVisible: !hasNoPromotions,
      onPress: openPin.promotion,
    },
    {
      id: 'serviceFee',
      key: Pin.ServiceFee,
      icon: <FinanceIcon />,
      testID: 'manageBranch_serviceFee',
      text: t('service_fee.title'),
      isVisible: hasPermission('FINANCE_FINANCE') && hasFinances,
      onPress: openPin.serviceFee,
      ToolTip: FinanceToolTip,
    },
    {
      id: 'metrics',
      key: Pin.Metrics,
      icon: <MetricsIcon />,
      testID: 'metrics',
      text: t('metrics.title'),
      isVisible: !isMart,
      onPress: openPin.metrics,
      badge: <RecapBadge />,
    },
    {
      id: 'report',
      key: Pin.Report,
      icon: <ReportIcon />,
      testID: 'manageBranch_report',
      text: t('report.sub'),
      isVisible: hasPermission('REPORT_SALES'),
      onPress: () => {
        trackOnReport();
        if (posEnabled) navigate('selectReportType');
        else void openReport();
      },
      warning: isReportUnconfirmed && <NoticeMark />,
      badge: isReportNew && <ReportRevampBadge />,
      ToolTip: FirstTimeTooltip,
    },
    {
      id: 'posSignup',
      key: Pin.PosSignup,
      icon: <PosIcon />,
      testID: 'posSignup',
      text: t('posSubscription.pin'),
      isVisible: posSubscription?.eligible && (!mxEnabled || posSubscription.retention) && !isMartWithFewPins,
      onPress: openPin.posSignup,
    },
    {
      id: 'qrBox',
      key: Pin.QrBox,
      icon: <QrBoxIcon />,
      testID: 'qrBox',
      text: t('corvipayMerchant.qrBox.title'),
      isVisible: hasQrBox,
      onPress: openPin.qrBox,
    },
    {
      id: 'qxDeal',
      key: Pin.RoamlyDeal,
      icon: <DineInDealIcon />,
      testID: 'qxDeal',
      text: t('roamlyDeal.title'),
      isVisible: hasDineInDeals && !isMart,
      onPress: openPin.roamlyDeal,
    },
    {
      id: 'marketplace',
      key: Pin.Marketplace,
      icon: <MarketplaceIcon />,
      testID: 'marketplace',
      text: t('bnpl.marketplace.title'),
      isVisible: marketplace.shouldShowMarketplace,
      isLoading: hasPermission('MARKETPLACE_MARKETPLACE') && marketplace.shouldShowMarketplace === undefined,
      onPress: openPin.marketplace,
      warning: marketplace.needNotify && <NewsDot />,
    },
    {
      id: 'loan',
      key: Pin.Loan,
      icon: <LoanIcon />,
      testID: 'loan',
      text: t('coLending.pin.title'),
      isVisible: hasPermission('LOAN_OFFER') && isLoanOffered,
      onPress: openPin.loan,
      badge: <RegisterBadge />,
    },
    {
      id: 'support',
      key: Pin.Support,
      icon: <SupportIcon />,
      testID: 'support',
      text: t('supportCenter.helpCenter.title'),
      isVisible: true,
      onPress: openPin.support,
    },
    {
      id: 'deal',
      key: Pin.Deal,
      icon: <DealIcon />,
      testID: 'deal',
      text: t('deal.title'),
      isVisible: !hasDineInDeals && !isMartWithFewPins && hasPermission('DEAL_DEAL'),
      onPress: openPin.deal,
    },
    {
      id: 'rewardCard',
      key: Pin.RewardCard,
      icon: <RewardCardIcon />,
      testID: 'manageBranch_rewardcard',
      text: t('rewardCard.title'),
      isVisible: hasRewardCards,
      onPress: openPin.rewardCard,
    },
    ...(customPin ? [customPin] : []),
  ];
}

const kitchenPins: string[] = [Pin.Report, Pin.Support];

/**
 * Returns the pins of the managed shop, in the order of the remote setting `homePinPriority`. Pins that the setting
 * doesn't list come first.
 */
export function useHomePins() {
  const pins = useAllPins();
  const isKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const priority = useRemoteConfigValue('homePinPriority');

  const isShown = ({isVisible, isLoading, key}: HomePinRecord) => {
    const isForThisShop = !isKitchen || kitchenPins.includes(key);
    return isForThisShop && (isVisible || isLoading);
  };
  const shownPins = pins
    .filter(isShown)
    .sort((one, other) => priority.indexOf(one.key) - priority.indexOf(other.key))
    .map(pin => (pin.isLoading ? {id: pin.id} : pin));
  return useSteadyPins(shownPins);
}
