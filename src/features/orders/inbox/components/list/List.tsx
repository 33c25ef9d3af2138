import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {OrderError} from '@/features/orders/order/components/OrderError';
import {selectShownList} from '@/features/orders/order/useOrderList';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';
import type {FirstPage} from '@/ui/useNextPageProps';
import {FlatOrderList} from './FlatOrderList';
import {SectionOrderList} from './SectionOrderList';
import {useIsFirstLoadDone} from './useIsFirstLoadDone';

type Props = {refresh: () => Promise<void>; reloadInPlace: () => Promise<void>; hasFailed: boolean};

export type OrdersProps = {
  refresh: () => Promise<void>;
  /** If the first page fails to load, the list may still have orders, which events have added. */
  firstPageState: FirstPage;
  /** The tab is loaded. Until then, an empty list doesn't mean that there are no orders. */
  isLoaded: boolean;
};

/** The orders of the current tab, or an error if they fail to load. */
export function List({refresh, reloadInPlace, hasFailed}: Props) {
  const tab = useAppSelector(state => state.statusOrderList.status);
  const filter = useAppSelector(state => state.statusDeliveryFilter.status);
  const branchId = useAppSelector(state => state.branch.id);
  const hasOrders = useAppSelector(
    state =>
      selectShownList(state).items.length > 0 || (tab === 'CREATED' && state.orders.waitingPayment.items.length > 0),
  );

  const mustShowError = hasFailed && !hasOrders;
  useRetryOnReconnect(() => fireAndForget(reloadInPlace()), mustShowError);

  if (mustShowError) return <OrderError onRetry={refresh} />;
  // With `key`, each list starts at its top, and counts as not loaded.
  return (
    <TabOrders
      key={`${tab} ${filter} ${branchId}`}
      refresh={refresh}
      firstPageState={{hasFailed, retry: reloadInPlace}}
    />
  );
}

function TabOrders(loads: Omit<OrdersProps, 'isLoaded'>) {
  const hasOwnRiders = useRestaurantPart(shop => shop?.businessInformation.selfDelivery?.enabled);
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const isNewTab = useAppSelector(state => state.statusOrderList.status === 'CREATED');
  const hasUnpaid = useAppSelector(state => state.orders.waitingPayment.items.length > 0);
  const isLoaded = useIsFirstLoadDone();

  // Orders for own riders may wait for payment, so these shops always have the section.
  const hasUnpaidSection = !isCloudKitchen && isNewTab && (hasUnpaid || hasOwnRiders);
  const Orders = hasUnpaidSection ? SectionOrderList : FlatOrderList;
  return <Orders {...loads} isLoaded={isLoaded} />;
}
