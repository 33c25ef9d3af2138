import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';

const {CREATED, IN_PROGRESS, PENDING_ACCEPT} = ORDER_STATUS;
const {CANCELED_CUSTOMER, CANCELED_OWNER, CANCELED_TIMEOUT, CANCELED_VENDOR} = ORDER_STATUS;

/** The order statuses whose events change the order counts. */
const COUNT_API = new Set<string | undefined>([
  CREATED,
  IN_PROGRESS,
  CANCELED_CUSTOMER,
  CANCELED_OWNER,
  CANCELED_TIMEOUT,
  CANCELED_VENDOR,
  PENDING_ACCEPT,
]);

/** After so many milliseconds without a response, the next load may begin. */
const MAX_LOAD_MS = 10_000;

let isRefreshing = false;
let isOutdated = false;

async function refresh() {
  if (isRefreshing) return;
  isRefreshing = true;
  while (isOutdated) {
    isOutdated = false;
    const {dispatch, getState} = getStore();
    const {id} = getState().branch;
    const counts = dispatch(id === ALL_BRANCHES ? actionsOrder.updateCount() : actionsOrder.updateCountWithId(id));
    await execPromise(withinTime(counts, MAX_LOAD_MS, 'The counts take too long'));
  }
  isRefreshing = false;
}

/** Loads the order counts again after an event. All events that come during a load share the next one. */
export function updateCount(orderStatus: string | undefined) {
  if (!COUNT_API.has(orderStatus)) return;
  isOutdated = true;
  void refresh();
}
