/*
 * Lists the complaints about the managed shop's orders and opens the detail page of the one that
 * is pressed. Rows come from the store, picked by the shop's public id, so the loads here only
 * dispatch thunks and the list redraws once the store changes. Pull to refresh and the retry
 * button share one `load`, while further pages go through `loadMoreComplains`. A row hands its
 * complaint back to `open`, which tracks the press and navigates.
 */
import {useCallback, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {selectComplains} from '@/features/orders/order/complainSelectors';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {
  ComplainDetailClickSource,
  ComplainDetailSourceScreen,
  trackAppealComplainItemPress,
  trackAppealComplainOrderListImpress,
} from '../../complainTracking';
import {actionsAppeals} from '../../operations/appeals';
import type {Complain} from '../../state/appeals';
import {ComplainItem} from './ComplainItem';

function AppealHeader({shop}: {shop?: Business}) {
  // Without a shop, both names are undefined, and the header shows just the description.
  const {name, branch} = shop?.businessInformation ?? {};
  return (
    <View style={styles.header}>
      <View style={styles.names}>
        <AppText fontWeight="Bold" fontSize="S18">
          {name?.primary}
        </AppText>
        <AppText fontSize="S18">{branch?.primary}</AppText>
      </View>
      <AppText fontSize="S16" color={Gray[550]}>
        {t('appeals.appealComplains.description')}
      </AppText>
    </View>
  );
}

/**
 * The list needs at most one complaint per order: two with the same id would give React duplicate
 * keys.
 */
const keyOf = ({roamlyOrderId}: Complain) => roamlyOrderId;

/** The customers' complaints about the shop's orders, with the state of each appeal. */
const AppealComplains: Screen = () => {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const shopId = shop?.id;
  const publicId = shop?.businessInformation.publicId ?? '';
  const complains = useAppSelector(state => selectComplains(state, publicId));
  const [load, hasFailed, isLoading] = useLoad(async () => {
    // While there's no public id, `load` resolves without a request.
    if (publicId) await dispatch(actionsAppeals.getComplains(publicId, true));
  }, [publicId]);
  const nextPageProps = useNextPageProps(complains, () => dispatch(actionsAppeals.loadMoreComplains(publicId)));
  // The empty dependency list ties this to mounting, so a reload or a change of shop doesn't count
  // as another impression.
  useEffect(() => trackAppealComplainOrderListImpress(), []);

  // Keeps its identity until `shopId` changes, so that memoized rows needn't render again. That's
  // why it takes the complaint as an argument instead of being created anew for each row.
  const open = useCallback(
    (complain: Complain) => {
      trackAppealComplainItemPress(complain);
      // The detail page reports `sourceScreen` and `clickSource` with its own impression, so they
      // tell how staff got there.
      navigate('appealDetail', {
        roamlyOrderId: complain.roamlyOrderId,
        sourceScreen: ComplainDetailSourceScreen.COMPLAIN_ORDER_LIST,
        clickSource: ComplainDetailClickSource.COMPLAIN_CASE,
        shopId,
      });
    },
    [shopId],
  );
  return (
    <CustomSafeAreaView style={styles.page} testID="appealComplains_page">
      <FlatList
        contentContainerStyle={Column.List}
        data={complains}
        keyExtractor={keyOf}
        renderItem={({item}) => <ComplainItem complain={item} onPress={open} />}
        ListHeaderComponent={<AppealHeader shop={shop} />}
        ListEmptyComponent={
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <EmptyList text={t('appeals.appealComplains.none')} />
          </NoRows>
        }
        refreshControl={<FocusAwareRefreshControl onRefresh={load} />}
        {...nextPageProps}
      />
    </CustomSafeAreaView>
  );
};

/**
 * The branch name wraps below the shop name if both don't fit on a line. `columnGap` then adds no
 * indent, as a margin would.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  header: {gap: Space.S4, padding: Space.S16, backgroundColor: Gray[25]},
  names: {flexDirection: 'row', flexWrap: 'wrap', columnGap: Space.S8},
});

export default AppealComplains;
