/*
 * Loads the bundles of the current shop for the status selected in the Redux state, and shows them
 * as a list that can be refreshed by pulling. The hook joins a cached query with a reload at each
 * visit, and hands the same `reload` to the pull gesture, the retry line and the empty list. The
 * component then marks new bundles, passes status changes on to the shared update hook, and clears
 * its part of the state when it goes away.
 */
import {skipToken} from '@reduxjs/toolkit/query';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {useReportRevampEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {useLoadPickupSettings} from '@/shared/menu/pickup';
import {useGetPromotionBundlesQuery} from '@/shared/promotions/promotionBundleApi';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Column, Space} from '@/ui/tokens';
import {useVisitKey} from '@/ui/useVisitKey';

import {BundleListAction, trackBundleListAction} from '../../bundleListTracker';
import {ReportButton} from '../../components/ReportButton';
import {BundlePicture} from '../../pictures';
import {SMPPromotionItem} from '../../rows/SMPPromotionItem';
import {eventPromotionBundle} from '../../state/promotionBundle';
import {PromotionTabStatusContext} from '../../tabStatus';
import {useUpdatePromotionStatus} from '../../useUpdatePromotionStatus';

/** Returns the bundles in the selected tab, and loads them at each visit. */
function useBundlePromotions() {
  const restaurantId = useShopIfManaged()?.id;
  const status = useAppSelector(({promotionBundle}) => promotionBundle.ui.status);
  // Without a shop id, `skipToken` keeps the query from starting. A change of tab changes the
  // argument, to which the query reacts by itself, so `status` needn't be a dependency of
  // `useLoad` below.
  const query = useGetPromotionBundlesQuery(restaurantId ? {restaurantId, status} : skipToken);
  // RTK Query throws if `refetch` is called on a query that hasn't started, so `reload` does
  // nothing as long as the query is skipped.
  const isWithoutShop = query.isUninitialized;
  // At the first visit, `refetch` joins the running request of the query.
  const [reload] = useLoad(
    async () => (isWithoutShop ? undefined : query.refetch().unwrap()),
    [restaurantId, useVisitKey()],
  );
  // `currentData` is undefined while a newly selected tab has no answer yet. `data` would still
  // hold the bundles of the tab before, and they would appear under the wrong status.
  const {currentData: bundles, isFetching, isError} = query;
  return {bundles, isFetching, isError, reload};
}

const EmptyBundlePromotions = () => (
  <EmptyList
    picture={<BundlePicture />}
    title={t('promotionBundle.emptyBundlesTitle')}
    text={t('promotionBundle.emptyBundlesDescription')}
    testID="bundleList_empty"
  />
);

/** The bundles in the selected tab. Those created since the list was opened are marked as new. */
export function BundlePromotions() {
  useLoadPickupSettings();
  const dispatch = useAppDispatch();
  const {status, newBundleIds} = useAppSelector(({promotionBundle}) => promotionBundle.ui);
  const hasNewReport = useReportRevampEnabled();
  const {bundles, isFetching, isError, reload} = useBundlePromotions();
  const {updatingIds, updateSmpPromotionStatus} = useUpdatePromotionStatus();
  // The effect only returns its cleanup, so the reset is dispatched when the list unmounts, not
  // when it opens. `void` drops the result of `dispatch`, as a cleanup should return nothing.
  useEffect(() => () => void dispatch(eventPromotionBundle.reset()), [dispatch]);

  // One server sends the id as a number, another one as text.
  const data = (bundles ?? []).map(bundle => ({...bundle, new: newBundleIds.includes(String(bundle.menuItemId))}));
  // A failure shows up in one place only: as a line above the rows if there are some, otherwise
  // through `NoRows`. `NoRows` is told of a running request only while `bundles` is undefined, so
  // refreshing a tab known to be empty doesn't count as a first load.
  return (
    <PromotionTabStatusContext value={status}>
      {hasNewReport && (
        <View style={styles.report}>
          <ReportButton report="menuBundle" tracking={() => trackBundleListAction(BundleListAction.SeeReportButton)} />
        </View>
      )}
      {isError && data.length > 0 && (
        <View style={styles.failure}>
          <TryAgainLine onPress={reload} />
        </View>
      )}
      <FlatList
        data={data}
        keyExtractor={({id}) => String(id)}
        renderItem={({item}) => (
          <SMPPromotionItem
            item={item}
            loading={updatingIds.includes(item.id)}
            onPress={() => navigate('smpPromotionDetail', {promotionDetail: item})}
            onStatusChange={updateSmpPromotionStatus}
            visibleOutOfStock={status === 'ACTIVE'}
          />
        )}
        ListEmptyComponent={
          <NoRows isFetching={isFetching && !bundles} hasFailed={isError} retry={reload}>
            <EmptyBundlePromotions />
          </NoRows>
        }
        refreshControl={<FocusAwareRefreshControl onRefresh={reload} />}
        style={styles.page}
        contentContainerStyle={[styles.list, data.length === 0 && styles.empty]}
        testID="bundleList"
      />
    </PromotionTabStatusContext>
  );
}

/**
 * `flexGrow` in `empty` stretches the content to the height of the list. Without it,
 * `justifyContent` would have no spare room in which to centre the picture.
 */
const styles = StyleSheet.create({
  report: {...Column.List, alignItems: 'flex-end', paddingHorizontal: Space.S16, paddingTop: Space.S12},
  failure: {...Column.List, paddingHorizontal: Space.S16, paddingTop: Space.S12},
  page: {flex: 1},
  list: {...Column.List, paddingHorizontal: Space.S16},
  empty: {flexGrow: 1, justifyContent: 'center'},
});
