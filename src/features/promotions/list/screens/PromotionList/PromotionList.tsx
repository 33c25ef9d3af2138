/*
 * Shows the promotions of one kind in one tab and leads staff to their details or to a new
 * promotion. Kind, tab and rows live in the store; the open popup and the open sheet are local
 * state. The load action takes no arguments, so a new kind or tab has to be in the store before
 * the reload starts. Route params can switch the list too, and the load is held back while they
 * do.
 */
import {useCallback, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {useReportRevampEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {useLoadPickupSettings} from '@/shared/menu/pickup';
import {
  FilterPromotionType,
  isCRMPromotion,
  isOfflinePromotion,
  isSMPPromotion,
  PromotionDetailStatus,
  PromotionStatus,
} from '@/shared/promotions/kinds';
import {eventPromotion, type MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppButton} from '@/ui/AppButton';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Icon} from '@/ui/Icon';
import {NoRows} from '@/ui/NoRows';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {useVisitKey} from '@/ui/useVisitKey';
import {BUNDLE_PROMO_EVENT_LABEL} from '../../bundleSuggestionTracker';
import {EmptyPromotionList} from '../../components/EmptyPromotionList';
import {FilterBy} from '../../components/FilterBy';
import {ReportButton} from '../../components/ReportButton';
import {StatusTab} from '../../components/StatusTab';
import {CreatePopups} from '../../create/CreatePopups';
import {type CreatePopup, useCreateFlow} from '../../create/useCreateFlow';
import {isListedKind, listedKinds} from '../../listedKinds';
import {actionsPromotionList} from '../../operations/promotionList';
import {MinimumPurchaseDetailSheet} from '../../orderDiscounts/MinimumPurchaseDetailSheet';
import {trackPromotionListImpress} from '../../promotionTracker';
import {isOrderDiscount, isRoamlyPromotion, type ListedPromotion} from '../../records';
import {PromotionItem} from '../../rows/PromotionItem';
import {selectorPromotionList, useCreateLimitPOSPromotionConfig} from '../../selectors';
import {PromotionTabStatusContext} from '../../tabStatus';
import {type PromotionListParams, useHandleParams} from './useHandleParams';

type Params = PromotionListParams & {
  /** True if staff came from a suggested bundle. */
  reportToolTipVisible?: boolean;
};

const {Available, OutOfStock} = PromotionDetailStatus;

/**
 * Tells whether a row can be marked as sold out. Order discounts and store-front promotions can't;
 * the others need a status that the switch can show, available or sold out, so an upcoming one has
 * no switch.
 */
const hasStockSwitch = (promotion: ListedPromotion) =>
  !isOrderDiscount(promotion) &&
  (isRoamlyPromotion(promotion) || isSMPPromotion(promotion)) &&
  (promotion.status === Available || promotion.status === OutOfStock);

/**
 * Order discounts keep their ID under another name. The row key adds the kind, since two kinds
 * could use the same number, and the index, so that a row delivered twice still gets a key of its
 * own.
 */
const idOf = (promotion: ListedPromotion) => (isOrderDiscount(promotion) ? promotion.promotionId : promotion.id);

/**
 * Opens the page for the first kind that matches; a promotion that matches none opens nothing. The
 * type excludes order discounts, which open in a sheet on the list instead.
 */
function openDetail(promotionDetail: Exclude<ListedPromotion, MinimumPurchasePromotion>) {
  if (isRoamlyPromotion(promotionDetail)) navigate('roamlyPromotionDetail', {promotionDetail});
  else if (isOfflinePromotion(promotionDetail)) navigate('offlinePromotionDetail', {promotionDetail});
  else if (isCRMPromotion(promotionDetail)) navigate('crmPromotionDetail', {promotionDetail});
  else if (isSMPPromotion(promotionDetail)) navigate('smpPromotionDetail', {promotionDetail});
}

/** Returns whether the newest load has failed, and whether an empty list shows a spinner (`isWaiting`). */
function useListState() {
  // Undefined until the first response.
  const hasFailed = useAppSelector(({promotion}) => promotion.hasFailed[promotion.ui.type]);
  // Counts a fetch as waiting just after a failure. If the last load succeeded with no rows, a
  // reload keeps the empty page in place instead of swapping it for a spinner.
  const isRetrying = useAppSelector(({promotion}) => promotion.isFetching && hasFailed === true);
  const isFirstLoad = hasFailed === undefined;
  return {hasFailed: hasFailed === true, isWaiting: isFirstLoad || isRetrying};
}

/** The promotions of one kind and tab, with a button to create a new one. */
const PromotionList: Screen<Params> = ({navigation, route: {params}}) => {
  useLoadPickupSettings();
  const dispatch = useAppDispatch();
  const shopId = useShopIfManaged()?.id;
  const {type, status} = useAppSelector(({promotion}) => promotion.ui);
  // A failure is shown in one of two places: with rows left from an earlier load, the retry goes
  // to the filter; without rows, the empty list offers it.
  const {hasFailed, isWaiting} = useListState();
  const promotions = useAppSelector(selectorPromotionList);
  const hasNewReport = useReportRevampEnabled();
  // The button for a new promotion is left out until the limit has loaded.
  const {loading: isLimitLoading} = useCreateLimitPOSPromotionConfig();
  const [popup, setPopup] = useState<CreatePopup>();
  // The order discount shown in the sheet, or undefined while the sheet is closed.
  const [detail, setDetail] = useState<MinimumPurchasePromotion>();
  const isFromSuggestion = Boolean(params.reportToolTipVisible);

  // A valid kind from the params goes first, because the store may still hold another kind when
  // the screen mounts. As an effect event, this reads current values without making the effect run
  // again.
  const track = useEffectEvent(() => {
    const kind = isListedKind(params.promotionType) ? params.promotionType : type;
    trackPromotionListImpress(kind, isFromSuggestion ? BUNDLE_PROMO_EVENT_LABEL : undefined);
  });
  // Runs once per mount, as `dispatch` doesn't change. A detail page on top leaves the list
  // mounted, so kind and tab survive it; the cleanup runs when staff leave the list itself.
  useEffect(() => {
    track();
    return () => dispatch(actionsPromotionList.leave());
  }, [dispatch]);

  const createFlow = useCreateFlow({isFromSuggestion, openPopup: setPopup});
  const {onCreatePromotion, isOpening} = createFlow;
  // Comes after the create flow, whose handler it needs for links that ask for a new promotion. It
  // returns true while the params are switching the list.
  const isSwitchingList = useHandleParams({
    params,
    navigation,
    onCreatePromotion,
    suggestNext: () => setPopup('createNext'),
  });
  // Loads the data for new promotions. Loads it again in two cases:
  // - Staff return from another shop. The change of shops has emptied the store.
  // - The list switches to the promotions on the delivery service.
  const isOnDelivery = FilterPromotionType.includes(type);
  // The effect doesn't read `isOnDelivery`, but has to run when it changes. A switch between two
  // kinds on the delivery service leaves it true and loads nothing again.
  useEffect(() => {
    if (shopId) dispatch(actionsPromotionList.prepare());
  }, [shopId, isOnDelivery, dispatch]);
  // Runs for a new shop, for a new visit and once a switch by params has ended. Without the check
  // for the switch, the rows of the former kind would be requested first.
  const [reload] = useLoad(async () => {
    if (shopId && !isSwitchingList) await dispatch(actionsPromotionList.load());
  }, [shopId, isSwitchingList, useVisitKey()]);

  // The function stays the same across renders, so rows don't get a new `onPress` each time the
  // list renders.
  const openPromotion = useCallback((promotion: ListedPromotion) => {
    if (isOrderDiscount(promotion)) setDetail(promotion);
    else openDetail(promotion);
  }, []);
  const nextPageProps = useNextPageProps(promotions, () => dispatch(actionsPromotionList.loadMore()));
  return (
    <CustomSafeAreaView style={styles.page} testID="promotionList">
      <Spinner visible={isOpening} />
      <StatusTab
        status={status}
        hasUpcoming={listedKinds[type].hasUpcoming}
        update={chosen => {
          // Has to come before the reload, which takes the tab from the store; otherwise the rows
          // of the former tab would be requested.
          dispatch(eventPromotion.setCurrentStatus(chosen));
          void reload();
        }}
      />
      <View style={styles.filter}>
        <View style={styles.kinds}>
          <FilterBy
            currentType={type}
            onSelect={kind => {
              // The same order as for the tab: first the kind, then the reload.
              dispatch(eventPromotion.setCurrentType(kind));
              void reload();
            }}
            retry={hasFailed && promotions.length > 0 ? reload : undefined}
          />
        </View>
        {hasNewReport && <ReportButton isFromSuggestion={isFromSuggestion} />}
      </View>
      <PromotionTabStatusContext value={status}>
        <FlatList
          data={promotions}
          keyExtractor={(promotion, index) => `promotionList-${type}-${idOf(promotion)}-${index}`}
          renderItem={({item, index}) => (
            <PromotionItem
              item={item}
              index={index}
              onPress={openPromotion}
              visibleOutOfStock={status !== PromotionStatus.Inactive && hasStockSwitch(item)}
            />
          )}
          ListEmptyComponent={
            <NoRows isFetching={isWaiting} hasFailed={hasFailed} retry={reload}>
              <EmptyPromotionList />
            </NoRows>
          }
          refreshControl={<FocusAwareRefreshControl onRefresh={reload} />}
          contentContainerStyle={[styles.list, promotions.length === 0 && styles.empty]}
          testID="promotion_flatList"
          {...nextPageProps}
        />
      </PromotionTabStatusContext>
      <FootBar>
        {!hasNewReport && <ReportButton isFromSuggestion={isFromSuggestion} />}
        {!isLimitLoading && (
          <AppButton
            onPress={onCreatePromotion}
            startIcon={<Icon name="Add" color={Gray.white} />}
            text={t('promotionList.createPromotion')}
            testID="promotionList_createPromotion"
          />
        )}
      </FootBar>

      {detail && <MinimumPurchaseDetailSheet promotion={detail} onClose={() => setDetail(undefined)} />}
      <CreatePopups createFlow={createFlow} kind={type} onClose={() => setPopup(undefined)} popup={popup} />
    </CustomSafeAreaView>
  );
};

/**
 * `empty` lets the content grow to the full height of the list, without which there would be no
 * room to centre the message in.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  filter: {
    ...Column.List,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingTop: Space.S12,
  },
  kinds: {flex: 1, gap: Space.S8},
  list: {...Column.List, paddingHorizontal: Space.S16},
  empty: {flexGrow: 1, justifyContent: 'center'},
});

export default PromotionList;
