import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {isRouteOpen} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {useRevisedOrderItemEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {ReadyToPickupOrderProvider} from '@/features/orders/order/components/ReadyToPickupOrderProvider';
import {TestBar} from '@/features/orders/order/components/TestBar';
import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {useShowPermissionErrorToast} from '@/shared/namespaces/useShowPermissionErrorToast';
import {ConnectionBar} from '@/shared/orderChannel/ConnectionBar';
import {useMqttConnected} from '@/shared/orderChannel/useMqtt';
import ServerDown from '@/shared/support/ServerDown/ServerDown';
import {type BranchChoice, defaultBranch, getAllBranchesChoice} from '@/store/branchOfBusiness';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {actionsBranch} from '@/store/operations/branch';
import {ShopProvider} from '@/store/ShopProvider';
import {ALL_BRANCHES} from '@/store/state/branch';
import {useNoPopups} from '@/store/useNoPopups';
import {useRestaurantPart} from '@/store/useRestaurant';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray} from '@/ui/tokens';
import {SelectBranchModal} from '../../branch/SelectBranchModal';
import {Bubbles} from '../../components/Bubbles';
import {FilterDeliveryCk} from '../../components/FilterDeliveryCk';
import {List} from '../../components/list/List';
import {SearchOrdersBar} from '../../components/SearchOrdersBar';
import {StatusTab} from '../../components/StatusTab';
import {TestOrderButton} from '../../components/TestOrderButton';
import {CountUpTimerProvider} from '../../countUpTimer';
import {clearBadge} from '../../currentLists';
import {useSearchOrdersByShortIdEnabled} from '../../useSearchOrdersByShortIdEnabled';
import {useShowReadyToPickUpIntroduction} from '../../useShowReadyToPickUpIntroduction';
import {useClearVisibleNotices} from './useClearVisibleNotices';
import {useOrderLoads} from './useOrderLoads';

/**
 * `resetBranch`: whose orders the list shows.
 * - True: those of all branches.
 * - False: those of the managed shop. If the list is open and shows all branches, it stays so.
 * - Undefined: an open list keeps its branch, and a new list shows the managed shop.
 */
type Params = {resetBranch?: boolean} | undefined;

/**
 * The branch that the open list shows. This isn't state of the component, since a press on a notice may close the list
 * and open a new one, which has to show the same branch.
 */
let shownBranch: BranchChoice | undefined;

/**
 * Chooses the branch whose orders the list shows: at first the managed shop or, without one, all branches. When staff
 * come back from a page of another shop, the list shows its last branch again.
 * Returns the function with which staff choose another branch.
 */
function useShownBranch(params: Params) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const showBranch = (branch: BranchChoice) => {
    shownBranch = branch;
    dispatch(actionsBranch.update(branch));
  };

  // If a press on a notice leads back to the open list, the list gets new route params.
  const applyParams = useEffectEvent(() => {
    const state = getStore().getState();
    if (!businessSelectors.isChain(state)) return;
    const resetBranch = params?.resetBranch;
    if (resetBranch) {
      showBranch(getAllBranchesChoice());
      return;
    }
    // A list of all branches has the managed shop's orders, too. Keep it: the kitchen may cook for several brands.
    const keepsBranch = resetBranch === undefined || shownBranch?.id === ALL_BRANCHES;
    if (!shownBranch || !keepsBranch) showBranch(defaultBranch(state.restaurant.value));
  });
  useEffect(() => applyParams(), [params]);

  const restoreBranch = useEffectEvent(() => {
    const state = getStore().getState();
    if (!shownBranch || shownBranch.id === state.branch.id) return;
    const {id} = shownBranch;
    // The user may have lost access to that branch meanwhile.
    const isAvailable =
      id === ALL_BRANCHES || businessSelectors.allBusinessList(state).some(business => business.id === id);
    if (isAvailable) showBranch(shownBranch);
  });
  useEffect(() => {
    if (isFocused) restoreBranch();
  }, [isFocused]);

  useEffect(
    () => () => {
      if (!shownBranch || isRouteOpen('order')) return;
      shownBranch = undefined;
      dispatch(actionsBranch.update(defaultBranch(getStore().getState().restaurant.value)));
    },
    [dispatch],
  );
  return showBranch;
}

/** Loads the orders when the list opens, and keeps popups away while it is open. */
function useOnOpen(load: () => void) {
  useNoPopups();
  useEffect(() => {
    load();
    clearBadge();
    trackEvent('impression_order', {tab: getStore().getState().statusOrderList.status});
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- only runs when the screen opens
  }, []);
}

function useServerDownMessage() {
  const {food, mart} = useRemoteConfigValue('serverDownConfig');
  const mode = useRestaurantPart(shop => shop?.businessInformation.uiMode);
  if (mode === BUSINESS_TYPE.MART && mart.down) return mart.message;
  return mode === BUSINESS_TYPE.FOOD && food.down ? food.message : undefined;
}

const Orders: Screen<Params> = ({navigation, route}) => {
  const tab = useAppSelector(state => state.statusOrderList.status);
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const isTestMode = useIsTestMode();
  const hasCards = useRevisedOrderItemEnabled();
  const canSearch = useSearchOrdersByShortIdEnabled();
  const isConnected = useMqttConnected();
  const mightHaveNewOrder = useMightHaveNewOrder();
  // Call this first, since the other hooks use the chosen branch.
  const showBranch = useShownBranch(route.params);
  const {reload, ...loads} = useOrderLoads();
  useOnOpen(reload);
  useClearVisibleNotices();
  useShowPermissionErrorToast();

  const showsIntroduction = useShowReadyToPickUpIntroduction().canShow && !mightHaveNewOrder;
  useEffect(() => {
    if (showsIntroduction && !isE2E() && navigation.isFocused()) navigation.navigate('readyToPickupIntroduction');
  }, [showsIntroduction, navigation]);

  const serverDownMessage = useServerDownMessage();
  if (serverDownMessage) return <ServerDown customizedMessage={serverDownMessage} />;

  const makesTestOrders = !isCloudKitchen && isTestMode && tab === 'CREATED';
  const showsFilter = isCloudKitchen && (tab === 'DELIVERING' || DELIVERY_FILTER_CK.includes(tab));
  return (
    <CountUpTimerProvider>
      <ReadyToPickupOrderProvider>
        <CustomSafeAreaView style={styles.page} testID="orderList_page">
          <SelectBranchModal onChoose={showBranch} />
          {canSearch && (
            <>
              <SearchOrdersBar />
              <View style={hasCards ? styles.line : styles.gap} />
            </>
          )}
          <StatusTab />
          {showsFilter && <FilterDeliveryCk />}
          <TestBar onFailure={reload} />
          <ConnectionBar isConnected={isConnected} />
          <List {...loads} />
          {makesTestOrders ? <TestOrderButton onCreated={reload} /> : <Bubbles />}
        </CustomSafeAreaView>
      </ReadyToPickupOrderProvider>
    </CountUpTimerProvider>
  );
};

/**
 * Today's orders. Inside `ShopProvider`, hooks such as `useRestaurant` return the chosen branch instead of the managed
 * shop.
 */
const OrderList: Screen<Params> = props => (
  <ShopProvider shopId={useAppSelector(state => state.branch.id)}>
    <Orders {...props} />
  </ShopProvider>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  line: {height: 0.5, backgroundColor: Gray[100]},
  gap: {height: 8, backgroundColor: Gray[25]},
});

export default OrderList;
