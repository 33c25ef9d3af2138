/*
 * Shows the branches a user may work in, and opens the pressed one. A press goes through
 * `useShopChoice` to `openBranch`, which stores the branch, checks whether its delivery is
 * disallowed, and then navigates to the home or to the page about the blocked delivery. While the
 * list is mounted, effects load the count of orders, the texts and any groups of shops that the
 * store lacks. The header and the modal share one toggle for choosing the group whose staff the
 * user wants to manage.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {trackEvent} from '@/base/tracking';
import {useToggle} from '@/base/useToggle';
import {useFeatureFlagEnabled} from '@/config/flags';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {loadTranslations} from '@/i18n/loadTranslations';
import {NameSpaceModal} from '@/shared/namespaces/chooser/NameSpaceModal';
import {manageStaff} from '@/shared/namespaces/manageStaff';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {isBlocked} from '@/shared/shop/deliveryDisallowed';
import {actionsRestaurantDelivery} from '@/shared/shop/operations/restaurantDelivery';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {namespaceListCheckPermission} from '@/store/permissionSelectors';
import {getNamespaceById, type Namespace} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {reloadBusinessesAndSettings, useIsLoadingBusinesses} from '../../businessReload';
import {useGetAllNoticePopup} from '../../useGetAllNoticePopup';
import {useShopChoice} from '../../useShopChoice';
import {BranchItem} from './BranchItem';
import {DeeplinkModal} from './DeeplinkModal';
import {ManageAccountHeader} from './ManageAccountHeader';

/**
 * Reloads the branch if its delivery is disallowed. Returns true if the platform has blocked the delivery. If the
 * request fails, the branch opens like any other.
 */
const reloadIfDisallowed =
  ({id, businessInformation}: Business): AppThunk<Promise<boolean>> =>
  async dispatch => {
    // Most of the cost is avoided here: a branch without the mark opens with neither of the two
    // requests below.
    if (!businessInformation.deliveryDisallowed) return false;
    // `execPromise` gives a list whose first entry is the result, so a failed request doesn't
    // throw here and stop the branch from opening.
    const [record] = await execPromise(dispatch(actionsRestaurantDelivery.getRestaurantDeliveryDisallowedReason(id)));
    // The next page needs the newest data of the branch.
    await execPromise(dispatch(actionsChain.getBusinessById(id)));
    // Uses the record from before the reload. The reload only renews the store and doesn't change
    // this answer.
    return isBlocked(record);
  };

const openBranch =
  (business: Business, isOutdated: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    // The branch has to be in the store before navigation, since the next page reads the open shop
    // from there.
    await dispatch(actionsRestaurant.set(business, isOutdated));
    // The user may have pressed another branch during the wait. `isOutdated` is asked after each
    // wait, so that an older press neither tracks an event nor opens a page over the newer choice.
    if (isOutdated()) return;
    trackEvent('select_branch_pressed', {id: business.id});
    const isDeliveryBlocked = await dispatch(reloadIfDisallowed(business));
    if (!isOutdated()) navigate(isDeliveryBlocked ? 'deliveryDisallowedDetail' : 'homepage');
  };

/**
 * One constant array, so that the fallback keeps its identity between renders. A new `[]` each
 * time would look like changed data to the children.
 */
const noNamespaces: Namespace[] = [];

/** Counts the shops whose namespace (group of shops) isn't in the store, since the user has just got the shops. */
function countShopsOfNewNamespaces(state: RootState): number {
  const {data, nextPage} = state.namespace.namespaceList.value;
  // Namespaces that haven't loaded yet aren't new.
  if (data.length === 0 || nextPage) return 0;
  // If the store has groups 1 and 2, and the shops belong to groups 1, 3 and 3, the result is 2:
  // it counts shops, not groups. Shops without a namespace don't count.
  return businessSelectors
    .allBusinessList(state)
    .filter(({namespace}) => namespace && !getNamespaceById(data, namespace.id)).length;
}

/** The list of the user's branches. */
export default function ChainRestaurant() {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(businessSelectors.businessList);
  const namespaces = useAppSelector(namespaceListCheckPermission) ?? noNamespaces;
  const isLoading = useIsLoadingBusinesses();
  const loadsNewTexts = useFeatureFlagEnabled('dpq.omx-app.improve-load-translation.allowed-version');
  const [isChoosingNamespace, toggleNamespaces] = useToggle();
  const [open, opening] = useShopChoice((business: Business, isOutdated) => dispatch(openBranch(business, isOutdated)));

  useGetAllNoticePopup();
  useEffect(() => {
    fireAndForget(dispatch(actionsOrder.updateCount()));
  }, [dispatch]);
  useEffect(() => {
    if (loadsNewTexts) fireAndForget(loadTranslations());
  }, [loadsNewTexts]);

  const newShopCount = useAppSelector(countShopsOfNewNamespaces);
  // Depends on the number, not on the shops. If it goes from 0 to 2, the groups load once. If it
  // is still 2 afterwards, the effect doesn't run again, so there is no endless loop of requests.
  useEffect(() => {
    if (newShopCount > 0) fireAndForget(dispatch(actionsNamespace.getNamespace()));
  }, [dispatch, newShopCount]);

  const refresh = () => Promise.all([dispatch(reloadBusinessesAndSettings()), dispatch(actionsOrder.updateCount())]);

  return (
    <CustomSafeAreaView style={styles.page} testID="chainRestaurant_page">
      <FlatList
        contentContainerStyle={styles.list}
        data={businesses}
        keyExtractor={({id}) => String(id)}
        ListHeaderComponent={<ManageAccountHeader namespaces={namespaces} onSelectNamespace={toggleNamespaces} />}
        refreshControl={<FocusAwareRefreshControl refreshing={isLoading} onRefresh={refresh} tintColor={Orange[600]} />}
        renderItem={({item}) => (
          <BranchItem isOpening={opening?.id === item.id} item={item} onPress={() => void open(item)} />
        )}
        showsVerticalScrollIndicator={false}
        testID="chainRestaurant_flatList"
      />
      <NameSpaceModal
        data={namespaces}
        onDismiss={toggleNamespaces}
        onSelectNameSpace={namespace => {
          // Closes the modal first, so that it doesn't stay open over whatever `manageStaff`
          // shows.
          toggleNamespaces();
          dispatch(manageStaff(namespace));
        }}
        visible={isChoosingNamespace}
      />
      <DeeplinkModal />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[25]},
  list: {...Column.List, padding: Space.S16},
});
