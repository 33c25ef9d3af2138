import {execPromise} from '@/base/execPromise';
import {getStore} from '@/store/current';
import {actionsOrderDetail} from './operations/orderDetail';

type Ids = {orderId: number; businessId: number};

const ask = ({orderId, businessId}: Ids) =>
  getStore().dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, replaceCurrentState: true}));

let ahead: {orderId: number; answer: ReturnType<typeof ask>} | undefined;

/** For a press that opens an order: it is asked for while its screen is still being drawn. */
export function loadAhead(ids: Ids) {
  ahead = {orderId: ids.orderId, answer: ask(ids)};
  // The screen hears of a failure.
  void execPromise(ahead.answer);
}

/** The order that a screen opens with: the one asked for at the press, or a new question. */
export function loadOpened(ids: Ids) {
  const begun = ahead;
  ahead = undefined;
  // Another order's screen may have closed since, and given up what was awaited.
  const isAwaited = getStore().getState().orderDetail.awaitedId === ids.orderId;
  return begun?.orderId === ids.orderId && isAwaited ? begun.answer : ask(ids);
}
