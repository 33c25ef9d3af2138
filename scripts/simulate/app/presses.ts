import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {isRouteOpen, navigate} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {selectTab} from '@/features/orders/inbox/useCurrentOrderTab';
import {cancelOrder} from '@/features/orders/order/cancelOrder';
import {loadAhead} from '@/features/orders/order/loadAhead';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import type {OrderIds} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {PrintBy} from '@/shared/printing/orderPrinter';
import type {ReceiptType} from '@/shared/printing/printByReceiptType';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {branchOfBusiness} from '@/store/branchOfBusiness';
import type {Business, BusinessMode} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {eventCustomAlert} from '@/store/state/customAlert';
import {eventRestaurant} from '@/store/state/restaurant';
import {addOne, isSaving, save} from './editor';
import {host, quiet} from './host';
import {back, backTo, hasBack, openedOrder, top} from './screens';

// The buttons that staff can press. Each function returns false if its button isn't there.

const {dispatch, getState} = store;

/** The choice that staff make with a press: an order, its shop, or another detail (`how`), such as a branch. */
type Choice = {orderId?: number; businessId?: number; how?: string};
type Press = (choice: Choice) => boolean;

/** Creates a button on the page of an order. */
const ofOrder =
  (hasButton: (order: OrderDetail) => boolean, press: (order: OrderDetail, how: string) => unknown): Press =>
  ({how = ''}) => {
    const order = openedOrder();
    if (top().name !== 'orderDetail' || !order || !hasButton(order)) return false;
    quiet(press(order, how));
    return true;
  };

/** True if the order has one of these statuses. */
const is =
  (...statuses: string[]) =>
  ({orderStatus}: OrderDetail) =>
    statuses.includes(orderStatus);
/** True if staff can press "Accept": the order is new, and the dialog that opens after the press isn't open yet. */
const isNew = (order: OrderDetail) => is('CREATED')(order) && !getState().ui.orderDetailPage.visiblePreparingOrderModal;
const isUnderWay = ({orderStatus}: OrderDetail) => !/CANCELED|FINISH/.test(orderStatus);
const isFinishable = ({customerType, orderStatus}: OrderDetail) =>
  (customerType === 'DINE_IN' && orderStatus === 'IN_PROGRESS') ||
  (customerType === 'PICKUP' && orderStatus === 'READY_TO_PICK_UP');
const canBeReady = (order: OrderDetail) => order.customerType !== 'DINE_IN' && getIsReadyToPickupAble(order);

const change = (status: string) => () => dispatch(actionsOrderDetailPage.updateOrderStatus(status));
const cancel = (order: OrderDetail) => dispatch(cancelOrder(order, {rejectReason: 'OTHER', rejectDescription: 'x'}));

function toEditor(orderId: number) {
  if (openedOrder()?.id !== orderId) return false;
  navigate('editOrder', {popTo: 'orderDetail', origin: 'CANCEL_ORDER'});
  return true;
}

/** True while the shop is closing. A spinner then covers the page. */
let isClosing = false;

/** Cancels the order, and closes the shop for this many seconds. "0": until the next opening hours. */
async function cancelAndClose(order: OrderDetail, seconds: string) {
  const businessId = order.business?.id ?? 0;
  const duration = Number(seconds) ? Number(seconds) * 1000 : undefined;
  isClosing = true;
  try {
    if (!(await cancel(order))) return;
    // The device's clock may be wrong, but `performance.now()` is always right.
    const begunAt = performance.now();
    const isClosed = await dispatch(actionsDeliverySwitch.close(businessId, duration));
    host.closed({businessId, duration, begunAt, isClosed});
  } finally {
    isClosing = false;
  }
}

const onOrderPage: Record<string, Press> = {
  accept: ofOrder(isNew, change('IN_PROGRESS')),
  acceptAdded: ofOrder(is('PENDING_ADD'), change('PENDING_ADD')),
  /** "Out of stock", then "keep the order": accepts the order and opens the editor. */
  acceptToEdit: ofOrder(isNew, ({id}) =>
    dispatch(actionsOrderDetailPage.updateOrderStatus('IN_PROGRESS', () => toEditor(id))),
  ),
  /** "Call the customer", then "out of stock": opens the editor, whose "Confirm" also accepts the order. */
  editNew: ofOrder(isNew, () => navigate('editOrder', {origin: 'CONTACT_CUSTOMER_REASON', popTo: 'orderDetail'})),
  edit: ofOrder(is('IN_PROGRESS', 'DRIVER_CONFIRMED'), () => navigate('editOrder', {})),
  ready: ofOrder(canBeReady, change('READY_TO_PICK_UP')),
  finish: ofOrder(isFinishable, change('FINISH')),
  cancel: ofOrder(isUnderWay, cancel),
  cancelAndClose: ofOrder(order => isUnderWay(order) && !isClosing, cancelAndClose),
  /**
   * `paper`: "ORDER" for the kitchen's ticket, or "RECEIPT". Only for orders in progress, since the app asks staff a
   * question before it prints others.
   */
  print: ofOrder(
    order => is('IN_PROGRESS')(order) && hasPrinter(),
    (_, paper) => dispatch(actionsOrderDetailPage.printMenu(paper as ReceiptType, PrintBy.Manual, 0)),
  ),
};

const inEditor: Record<string, Press> = {
  more: () => addOne(),
  save: () => save(top().params),
};

const inInbox: Record<string, Press> = {
  row(choice) {
    const ids = choice as OrderIds;
    loadAhead(ids);
    navigate('orderDetail', ids);
    return true;
  },
  rowReady({orderId = 0}) {
    quiet(dispatch(actionsOrderDetailPage.updateOrderStatusById(orderId, 'READY_TO_PICK_UP')));
    return true;
  },
  tab({how = ''}) {
    selectTab(how);
    return true;
  },
};

const findShop = (id?: string) => businessSelectors.businessList(getState()).find(shop => shop.id === Number(id));
/** Shows the orders of this shop, or of all shops. */
const showOrdersOf = (business?: Business) =>
  dispatch(business ? actionsBranch.update(branchOfBusiness(business)) : actionsBranch.reset());

const anywhere: Record<string, Press> = {
  /** Opens the home of a shop, or the list of all shops if `how` is no shop. */
  home({how}) {
    if (!getState().appReady.mainMenuTried) return false;
    backTo('homepage');
    const business = findShop(how);
    dispatch(business ? eventRestaurant.setRestaurant(business) : eventRestaurant.resetRestaurant());
    showOrdersOf(business);
    return true;
  },
  orders() {
    if (!getState().appReady.mainMenuTried) return false;
    navigate('order');
    return true;
  },
  /** Chooses a branch in the order list. "0": all branches. */
  branch({how}) {
    if (!isRouteOpen('order')) navigate('order');
    const business = findShop(how);
    showOrdersOf(business);
    return business !== undefined || how === '0';
  },
  mode({how}) {
    dispatch(actionsChain.updateBusinessType(how as BusinessMode));
    // If a mode has only one shop, the app opens this shop at once.
    const [business, ...others] = businessSelectors.businessList(getState());
    showOrdersOf(others.length === 0 ? business : undefined);
    return true;
  },
  notice({orderId}) {
    const notice = getState().notification.localNotification.find(({data}) => data?.orderId === orderId);
    void notice?.onPress?.();
    return notice !== undefined;
  },
  /** Presses the last button of the open alert. */
  alert() {
    const {buttons} = getState().customAlert;
    if (!buttons) return false;
    dispatch(eventCustomAlert.closeCustomAlert(buttons));
    void buttons.at(-1)?.onPress?.();
    return true;
  },
  back() {
    if (!hasBack() || isSaving()) return false;
    back();
    return true;
  },
  signOut() {
    backTo('homepage');
    quiet(dispatch(actionsInitApp.logout()));
    return true;
  },
  /** Staff switch to another app. `return` ends this. */
  away() {
    moveTo('background');
    return true;
  },
  return() {
    moveTo('active');
    return true;
  },
};

/** The buttons of each page. Those in `anywhere` are on all pages. */
const screens: Record<string, Record<string, Press>> = {
  order: inInbox,
  orderDetail: onOrderPage,
  editOrder: inEditor,
};
const allButtons = {...inInbox, ...onOrderPage, ...inEditor, ...anywhere};

/** Returns false if the button isn't there now. */
export function press(name: string, choice: Choice = {}): boolean {
  if (!allButtons[name]) throw new Error(`Nobody can press "${name}"`);
  const act = anywhere[name] ?? screens[top().name]?.[name];
  return act !== undefined && act(choice);
}
