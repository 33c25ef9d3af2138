import {store} from '@/app/store';
import {type Cart, toCart} from '@/features/orders/edit/cart';
import {changeQuantity} from '@/features/orders/edit/cartChanges';
import {mergeConcurrentEdits} from '@/features/orders/edit/mergeConcurrentEdits';
import {markAcceptedBySave, saveOrReviewEdit} from '@/features/orders/edit/saveOrReviewEdit';
import {isPastEditing, startOrderEditing} from '@/features/orders/edit/useOrderOrLeave';
import type {EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {tellOrderChanged} from '@/features/orders/order/overtaken';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {quiet} from './host';

// The page on which staff edit an order.

export type EditParams = {origin?: EditOrderOrigin; popTo?: string};

/**
 * The open page, with two older versions of the order, since others may change it:
 * - `known` has the status that staff know.
 * - `before` has the dishes that staff have last seen. The difference to `cart` is the edit.
 */
type Editor = {known: OrderDetail; before: OrderDetail; cart: Cart; isSaving: boolean};

let editor: Editor | undefined;
const {dispatch, getState, subscribe} = store;
/** The order on the open page, as it is now. */
const selectOpen = () => getState().orderDetail.value;

/** Opens the page, and returns a function to close it. `leave`: called if the order can no longer be edited. */
export function openForm(leave: () => void) {
  const order = selectOpen();
  if (!order) return () => {};
  const own: Editor = {known: order, before: order, cart: toCart(order), isSaving: false};
  editor = own;
  const close = startOrderEditing(order.id);
  const stop = subscribe(() => {
    const now = selectOpen();
    if (now?.id !== order.id || !isPastEditing(now)) return;
    stop();
    dispatch(tellOrderChanged(now));
    setTimeout(leave, 0);
  });
  return () => {
    stop();
    close();
    if (editor === own) editor = undefined;
  };
}

export const isSaving = () => Boolean(editor?.isSaving);
export const editedStatus = () => editor?.known.orderStatus;

/** Adds one more of the first dish. */
export function addOne() {
  if (!editor || editor.isSaving) return false;
  const list = editor.cart.structuredOrderItems.length > 0 ? 'structuredOrderItems' : 'items';
  const [first] = editor.cart[list];
  if (!first) return false;
  editor.cart = changeQuantity(editor.cart, list, 0, first.quantity + 1);
  return true;
}

/** Presses "Confirm". Returns false if that isn't possible now. */
export function save(params: EditParams) {
  const order = selectOpen();
  const {restaurant} = getState().ui.orderDetailPage;
  const own = editor;
  if (!own || !order || !restaurant || own.isSaving) return false;
  // Adds to the cart what others have changed in the order meanwhile. Returns false if they have changed nothing.
  const showNews = (now: OrderDetail) => {
    const newest = mergeConcurrentEdits(own.before, own.cart, now);
    if (newest) Object.assign(own, {before: now, cart: newest});
    return newest !== undefined;
  };
  own.isSaving = true;
  const saving = dispatch(saveOrReviewEdit({...own, ...params, catchUp: showNews, order, restaurant}));
  const end = () => {
    own.isSaving = false;
    own.known = markAcceptedBySave(own.known, selectOpen());
  };
  quiet(saving.finally(end));
  return true;
}
