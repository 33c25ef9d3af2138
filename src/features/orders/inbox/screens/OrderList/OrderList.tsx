/*
 * Puts together the page of incoming orders and decides which parts appear for the current tab,
 * kind of business and test mode. The branch in the store drives it: `OrderList` passes it to the
 * provider, and `Orders` first lets `useShownBranch` settle it and then loads its orders. The
 * single `reload` from `useOrderLoads` serves the opening, a failure in the test bar and a new
 * test order, while the rest of that hook's result goes to the list. If the server is reported
 * down for the branch's kind of business, a message replaces the whole page.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {isE2E} from '@/base/build';
import {BUSINESS_TYPE} from '@/base/constants/businesses';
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
import {getStore} from '@/store/current';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {ShopProvider} from '@/store/ShopProvider';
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
import {useSearchOrdersByShortIdEnabled} from '../../useSearchOrdersByShortIdEnabled';
import {useShowReadyToPickUpIntroduction} from '../../useShowReadyToPickUpIntroduction';
import {clearBadge} from '../../visibleNotices';
import {useClearVisibleNotices} from './useClearVisibleNotices';
import {useOrderLoads} from './useOrderLoads';
import {type OrderListParams, useShownBranch} from './useShownBranch';

/** Loads the orders when the list opens, and keeps popups away while it is open. */
function useOnOpen(load: () => void) {
  // This call sits outside the effect because it is a hook itself; the effect below covers what
  // happens once, on opening.
  useNoPopups();
  useEffect(() => {
    load();
    clearBadge();
    // Reads the tab straight from the store, so the event carries the tab at opening and later
    // changes of the tab don't send it again.
    trackEvent('impression_order', {tab: getStore().getState().statusOrderList.status});
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- only runs when the screen opens
  }, []);
}

/**
 * Gives the message to show, or undefined while the server is up. Food and mart are switched
 * separately: with only `mart.down` set, a mart shop gets `mart.message`, and a food shop keeps
 * its list. Other modes, and a shop not loaded yet, get undefined.
 */
function useServerDownMessage() {
  const {food, mart} = useRemoteConfigValue('serverDownConfig');
  const mode = useRestaurantPart(shop => shop?.businessInformation.uiMode);
  if (mode === BUSINESS_TYPE.MART && mart.down) return mart.message;
  return mode === BUSINESS_TYPE.FOOD && food.down ? food.message : undefined;
}

const Orders: Screen<OrderListParams> = ({navigation, route}) => {
  const tab = useAppSelector(state => state.statusOrderList.status);
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const isTestMode = useIsTestMode();
  const hasCards = useRevisedOrderItemEnabled();
  const canSearch = useSearchOrdersByShortIdEnabled();
  const isConnected = useMqttConnected();
  const mightHaveNewOrder = useMightHaveNewOrder();
  // Call this before `useOrderLoads`: its effects choose the branch whose orders are loaded.
  const showBranch = useShownBranch(route.params);
  // `reload` is taken out because several parts below need it; the remaining values are passed on
  // to `List` untouched.
  const {reload, ...loads} = useOrderLoads();
  useOnOpen(reload);
  useClearVisibleNotices();
  useShowPermissionErrorToast();

  // A possible new order goes first: the introduction would cover the list just when staff have to
  // react.
  const showsIntroduction = useShowReadyToPickUpIntroduction().canShow && !mightHaveNewOrder;
  useEffect(() => {
    // Focus is read at the moment the effect runs. If another page covers the list then, the
    // introduction is skipped, and it gets its next chance when `showsIntroduction` turns from
    // false to true again.
    if (showsIntroduction && !isE2E() && navigation.isFocused()) navigation.navigate('readyToPickupIntroduction');
  }, [showsIntroduction, navigation]);

  const serverDownMessage = useServerDownMessage();
  // Stands below all hooks, since React needs the same hooks in the same order on each render. The
  // loads therefore continue behind the message, and the list is current once it goes away.
  if (serverDownMessage) return <ServerDown customizedMessage={serverDownMessage} />;

  // The button for test orders takes the place of the bubbles, so the two are never shown
  // together. A cloud kitchen in test mode on CREATED still gets the bubbles.
  const makesTestOrders = !isCloudKitchen && isTestMode && tab === 'CREATED';
  // The filter belongs to cloud kitchens alone, and there to DELIVERING and the tabs in
  // `DELIVERY_FILTER_CK`.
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
const OrderList: Screen<OrderListParams> = props => (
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
