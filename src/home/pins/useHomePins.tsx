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
  CorvipayMerchant,
  DealIcon,
  FinanceIcon,
  Loan,
  MarketplaceIcon,
  MetricsIcon,
  NoticeMark,
  PosIcon,
  PromotionIcon,
  ReportIcon,
  RewardCardIcon,
  RoamlyDeal,
  SupportIcon,
} from './icons';
import {selectIsLoanOffered} from './lenders';
import {NewsDot, RecapBadge, RegisterBadge, ReportRevampBadge} from './marks';
import {openPin} from './openPin';
import {FinanceToolTip, FirstTimeTooltip} from './toolTips';
import {useCustomHomePin} from './useCustomHomePin';

/** A way from the home into an area of the app. */
export type HomePinRecord = {
  /** Remote badges name it. */
  id: string;
  /** Its place in the order. */
  key: string;
  /** Or the address of a picture. */
  icon: ReactNode;
  testID: string;
  text: string;
  isVisible?: boolean | null;
  /** Nobody knows yet whether it shows: its place is kept. */
  isAwaited?: boolean;
  onPress: () => void;
  /** Marks its corner before anything else. */
  warning?: ReactNode;
  badge?: ReactNode;
  ToolTip?: ComponentType<{column: number}>;
};

/** A pin, or the place that is kept for one. */
type Place = HomePinRecord | {id: string};

/** Whether the user still has to confirm the address to which the reports go. */
const useIsReportUnconfirmed = () =>
  useAppSelector(({userSettings, config}) => {
    const {emailVerifiedTime, subscribeMonthlyReport, subscribeWeeklyReport} = userSettings.value ?? {};
    const isSubscribed = subscribeMonthlyReport || subscribeWeeklyReport;
    return Boolean(isSubscribed && !emailVerifiedTime && Date.now() < (config.value?.dpqConfig?.reportVerifyTime ?? 0));
  });

/** The reward cards load anew with the home. Their pin stays where it is meanwhile. */
function useHasRewardCards() {
  const shopId = useRestaurantId();
  const isFetching = useAppSelector(({crm}) => crm.value.isFetching);
  const isVisible = useAppSelector(visibleCrmFeature);
  const [last, setLast] = useState({shopId, isVisible});
  if (isFetching) return last.isVisible && last.shopId === shopId;
  if (last.isVisible !== isVisible || last.shopId !== shopId) setLast({shopId, isVisible});
  return isVisible;
}

/** What was there at the last visit keeps its place until it comes, and what is new comes last for this time. */
function useSteadyPins(pins: Place[]): Place[] {
  const last = useRememberedHomeLayout(
    'homePins',
    pins.map(({id}) => id),
  );
  if (!last) return pins;
  return [...last.map(id => pins.find(pin => pin.id === id) ?? {id}), ...pins.filter(({id}) => !last.includes(id))];
}

/** A cloud kitchen has no others. */
const kitchenPins: string[] = [Pin.Report, Pin.Support];

/** The pins of the business being managed, in the platform's order. Those that it doesn't know come first. */
export function useHomePins() {
  const {currentData: permissions} = usePermissions();
  const may = (permission: Permission) => permissions.includes(permission);
  const business = useRestaurant();
  const isKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const isMart = useIsMart();
  const hidesFromMarts = useRemoteConfigValue('isShowMartMode') && isMart;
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
  const priority = useRemoteConfigValue('homePinPriority');

  const {businessInformation, dpqInformation, gpSummary, posSubscription, posEnabled, mxEnabled} = business ?? {};
  const hasFinances =
    businessInformation?.grossProfitInformation?.enabled ||
    dpqInformation?.pickupInformation?.available ||
    (gpSummary?.outstandingBalance ?? 0) > 0;
  const pins: HomePinRecord[] = [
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
      isVisible: may('FINANCE_FINANCE') && hasFinances,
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
      isVisible: may('REPORT_SALES'),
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
      isVisible: posSubscription?.eligible && (!mxEnabled || posSubscription.retention) && !hidesFromMarts,
      onPress: openPin.posSignup,
    },
    {
      id: 'qrBox',
      key: Pin.QrBox,
      icon: <CorvipayMerchant />,
      testID: 'qrBox',
      text: t('corvipayMerchant.qrBox.title'),
      isVisible: hasQrBox,
      onPress: openPin.qrBox,
    },
    {
      id: 'qxDeal',
      key: Pin.RoamlyDeal,
      icon: <RoamlyDeal />,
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
      isAwaited: may('MARKETPLACE_MARKETPLACE') && marketplace.shouldShowMarketplace === undefined,
      onPress: openPin.marketplace,
      warning: marketplace.needNotify && <NewsDot />,
    },
    {
      id: 'loan',
      key: Pin.Loan,
      icon: <Loan />,
      testID: 'loan',
      text: t('coLending.pin.title'),
      isVisible: may('LOAN_OFFER') && isLoanOffered,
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
      isVisible: !hasDineInDeals && !hidesFromMarts && may('DEAL_DEAL'),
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
  const shown = pins
    .filter(({isVisible, isAwaited, key}) => (isVisible || isAwaited) && (!isKitchen || kitchenPins.includes(key)))
    .sort((one, other) => priority.indexOf(one.key) - priority.indexOf(other.key))
    .map(pin => (pin.isAwaited ? {id: pin.id} : pin));
  return useSteadyPins(shown);
}
