import {execPromise} from '@/base/execPromise';
import {getStore} from '@/store/current';
import {actionsOrderDetail} from './operations/orderDetail';

type Ids = {orderId: number; businessId: number};

const load = ({orderId, businessId}: Ids) =>
  getStore().dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, replaceCurrentState: true}));

let loading: {orderId: number; result: ReturnType<typeof load>} | undefined;

/** Starts to load an order at the press that opens its page, while the page is still being drawn. */
export function loadAhead(ids: Ids) {
  loading = {orderId: ids.orderId, result: load(ids)};
  // The page handles a failure: see `loadOpened`.
  void execPromise(loading.result);
}

/**
 * Returns the order for its page: from `loadAhead` if that has begun to load the order, otherwise from a new request.
 */
export function loadOpened(ids: Ids) {
  const loadedAhead = loading;
  loading = undefined;
  // If another order's page has closed since, it has reset the open order. The store then drops the earlier response.
  const isAwaited = getStore().getState().orderDetail.awaitedId === ids.orderId;
  return loadedAhead?.orderId === ids.orderId && isAwaited ? loadedAhead.result : load(ids);
}
