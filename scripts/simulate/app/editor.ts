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
const getOpenOrder = () => getState().orderDetail.value;

/** Opens the page, and returns a function to close it. `leave`: called if the order can no longer be edited. */
export function openForm(leave: () => void) {
  const order = getOpenOrder();
  if (!order) return () => {};
  const thisEditor: Editor = {known: order, before: order, cart: toCart(order), isSaving: false};
  editor = thisEditor;
  const close = startOrderEditing(order.id);
  const stop = subscribe(() => {
    const now = getOpenOrder();
    if (now?.id !== order.id || !isPastEditing(now)) return;
    stop();
    dispatch(tellOrderChanged(now));
    setTimeout(leave, 0);
  });
  return () => {
    stop();
    close();
    // The page may have been opened again meanwhile.
    if (editor === thisEditor) editor = undefined;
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
  const order = getOpenOrder();
  const {restaurant} = getState().ui.orderDetailPage;
  const saved = editor;
  if (!saved || !order || !restaurant || saved.isSaving) return false;
  // Adds to the cart what others have changed in the order meanwhile. Returns false if they have changed nothing.
  const catchUp = (now: OrderDetail) => {
    const newest = mergeConcurrentEdits(saved.before, saved.cart, now);
    if (newest) Object.assign(saved, {before: now, cart: newest});
    return newest !== undefined;
  };
  saved.isSaving = true;
  const {known, before, cart} = saved;
  const saving = dispatch(saveOrReviewEdit({...params, known, before, cart, order, restaurant, catchUp}));
  const noteStatus = (isStatusKnown: boolean) => {
    if (isStatusKnown) saved.known = markAcceptedBySave(saved.known, getOpenOrder());
  };
  const end = () => {
    saved.isSaving = false;
  };
  quiet(saving.then(noteStatus).finally(end));
  return true;
}
