import {skipToken} from '@reduxjs/toolkit/query';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useReportRevampEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {FilterPromotionType, PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {useGetPromotionBundlesQuery} from '@/shared/promotions/promotionBundleApi';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {canListOrderDiscounts} from '../selectors';

type Props = {
  currentType: PromotionType;
  onSelect: (type: PromotionType) => void;
  /** Loads the rows of the list again. Only given if the shown rows are old, since their last request failed. */
  retry?: () => Promise<unknown>;
};

/** Returns whether the shop has order discounts. Only loads this if the list can switch to them. */
function useOrderDiscountCheck(listed: PromotionType) {
  const isOffered = canListOrderDiscounts(listed);
  const hasAny = useAppSelector(({promotion}) => promotion.ui.hasOrderDiscounts);
  const [load, hasFailed] = useEnsureLoaded(
    !isOffered || hasAny !== undefined,
    actionsPromotion.getActiveMinimumPurchasePromotionCount,
  );
  return {hasOrderDiscounts: isOffered && hasAny === true, retry: hasFailed ? load : undefined};
}

/** Returns the kinds of promotion to choose from, or none if the list shows store-front promotions or rewards. */
function useKinds(listed: PromotionType, hasOrderDiscounts: boolean): PromotionType[] {
  const hasRoamlyPromotions = useAppSelector(({promotion}) => promotion.ui.promotionFilterVisible);
  const isPos = useRestaurant()?.mxEnabled === true;
  const isOrderDiscount = listed === PromotionType.MINIMUM_PURCHASE_PROMOTION;
  if (!FilterPromotionType.includes(listed) && !isOrderDiscount) return [];

  const creatableKind = isPos ? PromotionType.ROAMLY : PromotionType.SMP;
  const deliveryKinds = hasRoamlyPromotions
    ? FilterPromotionType
    : FilterPromotionType.filter(kind => kind === creatableKind || kind === listed);
  const offersOrderDiscounts = isOrderDiscount || hasOrderDiscounts;
  return offersOrderDiscounts ? [...deliveryKinds, PromotionType.MINIMUM_PURCHASE_PROMOTION] : deliveryKinds;
}

/** Returns whether the shop has bundles with the status of the selected tab. */
function useBundleCheck(isOffered: boolean) {
  const restaurantId = useShopIfManaged()?.id;
  const status = useAppSelector(({promotion}) => promotion.ui.status);
  const {
    currentData: bundles,
    isError,
    refetch,
  } = useGetPromotionBundlesQuery(isOffered && restaurantId ? {restaurantId, status} : skipToken);
  return {hasBundles: bundles !== undefined && bundles.length > 0, retry: isError && !bundles ? refetch : undefined};
}

/** Returns a function that reloads the `ROAMLY` promotions if they failed to load, since `useKinds` needs them. */
function useRoamlyRetry(isOffered: boolean) {
  const dispatch = useAppDispatch();
  const hasFailed = useAppSelector(({promotion}) => promotion.hasFailed[PromotionType.ROAMLY]);
  return hasFailed && isOffered ? () => dispatch(actionsPromotion.getRoamlyPromotion()) : undefined;
}

/** Chips to switch between the kinds of promotion on the delivery service, and to open the list of bundles. */
export function FilterBy({currentType, onSelect, retry}: Props) {
  // Small chips, since the button of the new report is beside them.
  const isSmall = useReportRevampEnabled();
  const {hasOrderDiscounts, retry: retryOrderDiscounts} = useOrderDiscountCheck(currentType);
  const kinds = useKinds(currentType, hasOrderDiscounts);
  const isShown = kinds.length > 0;
  const {hasBundles, retry: retryBundles} = useBundleCheck(isShown);
  const suffix = useRemoteConfigValue('promotionTabName')[currentLocale()] ?? '';
  const names: Partial<Record<PromotionType, string>> = {
    [PromotionType.SMP]: t('promotionType.roamlyPromotionType.smp') + suffix,
    [PromotionType.ROAMLY]: t('promotionType.roamlyPromotionType.roamlyPromotion'),
    [PromotionType.MINIMUM_PURCHASE_PROMOTION]: t('promotionType.roamlyPromotionType.minimumBillDiscount'),
  };
  const retryRoamly = useRoamlyRetry(isShown && currentType !== PromotionType.ROAMLY);
  const retries = [retry, retryOrderDiscounts, retryBundles, retryRoamly].filter(each => each !== undefined);
  const retryLine = retries.length > 0 && <TryAgainLine onPress={() => Promise.all(retries.map(each => each()))} />;
  const rowStyle = [styles.row, useIsWide() && styles.wide];
  const hasChoice = kinds.length > 1 || hasBundles;
  // Without a choice, the row still keeps room for chips that appear later.
  if (!hasChoice) {
    return (
      <>
        {isShown && (
          <View style={rowStyle}>
            {currentType === PromotionType.SMP && (
              <AppText fontSize="S16" fontWeight="Bold" style={styles.name}>
                {names[currentType]}
              </AppText>
            )}
          </View>
        )}
        {retryLine}
      </>
    );
  }
  const chips = [
    ...kinds.map(kind => ({kind, name: names[kind], press: () => onSelect(kind)})),
    ...(hasBundles
      ? [{kind: 'sets', name: t('promotionBundle.title'), press: () => navigate('bundlePromotionList')}]
      : []),
  ];
  return (
    <>
      <View role="tablist" style={rowStyle}>
        {chips.map(({kind, name, press}) => {
          const isSelected = kind === currentType;
          return (
            <TouchableOpacity
              key={kind}
              accessibilityRole="tab"
              aria-selected={isSelected}
              hitSlop={{top: 10, bottom: 10}}
              onPress={press}
              style={[styles.chip, isSmall && styles.small, isSelected && styles.selected]}
              testID={`promotionList_filter_${kind}`}
            >
              <AppText fontSize={isSmall ? 'S12' : 'S14'} color={isSelected ? Orange[600] : Gray[550]}>
                {name}
              </AppText>
            </TouchableOpacity>
          );
        })}
      </View>
      {retryLine}
    </>
  );
}

const styles = StyleSheet.create({
  // On phones, the chips take two lines.
  row: {flexDirection: 'row', flexWrap: 'wrap', alignContent: 'center', gap: Space.S8, minHeight: 68},
  wide: {minHeight: 40},
  name: {flexShrink: 1},
  chip: {
    flexShrink: 1,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R16,
  },
  small: {paddingHorizontal: Space.S8, paddingVertical: Space.S4},
  selected: {borderColor: Orange[600], backgroundColor: Orange[10]},
});
