import {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {TGenOrderState} from '@/services/graphql/enums';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/orderEvents';
import type {RootState} from '@/store/types';

type Orders = RootState['orders'];
type ListName = keyof Orders;

const LIST_OF_STATUS = new Map<string, ListName>([
  ['CREATED', 'created'],
  ['DELIVERING', 'delivering'],
  ['FINISH', 'finish'],
  ['IN_PROGRESS', 'inProgress'],
  ['CANCELED', 'canceled'],
  ['WAITING_PAYMENT', 'waitingPayment'],
  ['DELIVER_TO_CUSTOMER', 'deliverToCustomer'],
  ['DRIVER_MATCHED', 'driverMatched'],
  ['FINDING_DRIVER', 'findingDriver'],
  ['IN_PROGRESS_WITH_READY_TO_PICKUP', 'inProgressWithReadyToPickup'],
]);

/** The list that a status or list state names. For a tab's status it is the one that keeps the token of the tab's next page. */
export function selectOrdersByStatus({orders}: RootState, status: string) {
  const name = LIST_OF_STATUS.get(status);
  return name && orders[name];
}

/** The list state that a tab loads and pages. */
const STATE_OF_TAB = new Map<string, TGenOrderState>([
  ['CREATED', 'CREATED'],
  ['IN_PROGRESS', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['DELIVERING', 'DELIVER_TO_CUSTOMER'],
  ['FINISH', 'FINISH'],
]);

export const selectCurrentOrderState = ({statusOrderList}: RootState) => STATE_OF_TAB.get(statusOrderList.status);

export const useCurrentOrderState = () => useAppSelector(selectCurrentOrderState);

const LIST_OF_DELIVERY_FILTER = new Map<string, ListName>([
  ['FINDING_DRIVER', 'findingDriver'],
  ['DRIVER_MATCHED', 'driverMatched'],
]);

function shownList({statusOrderList, businessType, statusDeliveryFilter}: RootState): ListName {
  const {status} = statusOrderList;
  if (status === 'IN_PROGRESS') return 'inProgressWithReadyToPickup';
  if (status === 'FINISH') return 'finish';
  if (status !== 'DELIVERING') return 'created';
  const isCloudKitchen = businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
  return (isCloudKitchen && LIST_OF_DELIVERY_FILTER.get(statusDeliveryFilter.status)) || 'deliverToCustomer';
}

/** What the current tab shows, as the server sorted it. */
export const selectShownList = (state: RootState) => state.orders[shownList(state)];

/** The orders of the current tab, and whether they are being loaded. */
export const useOrderList = (): [orders: ListedOrder[], isFetching: boolean] => [
  useAppSelector(state => selectShownList(state).items),
  useAppSelector(state => {
    const list = selectShownList(state);
    // The new orders are shown together with those that wait for their payment.
    return list.isFetching || (list === state.orders.created && state.orders.waitingPayment.isFetching);
  }),
];
