import {store} from '@/app/store';
import {navigationRef} from '@/base/navigate';
import {onReconnect} from '@/base/useRetryOnReconnect';
import {enterOrderPage, loadOrderDetailPage} from '@/features/orders/detail/orderPage';
import {syncOpenOrder} from '@/features/orders/detail/syncOpenOrder';
import {loadCurrentOrderLists, markListOpen, reloadRegularly} from '@/features/orders/inbox/currentLists';
import {clearVisibleOrderNotifications} from '@/features/orders/inbox/visibleNotices';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {defaultBranch} from '@/store/branchOfBusiness';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsBranch} from '@/store/operations/branch';
import {type EditParams, openForm} from './editor';
import {host, quiet} from './host';

// Replaces the navigation: a stack of the open pages, with the order handling that each page starts.

const {dispatch, getState, subscribe} = store;

/** Runs `act` now, and whenever the result of `read` has changed. Returns a function to stop that. */
function whenNew(read: () => unknown, act: () => void) {
  let known: unknown;
  const look = () => {
    const now = read();
    if (now === known) return;
    known = now;
    act();
  };
  look();
  return subscribe(look);
}

/** In a chain, the order lists begin with the managed shop or, without one, with all branches. */
function resetListBranch() {
  if (businessSelectors.isChain(getState())) dispatch(actionsBranch.update(defaultBranch(getState().restaurant.value)));
}

function openInbox() {
  resetListBranch();
  let ends: ((() => void) | undefined)[] = [];
  const endAll = () => ends.forEach(end => end?.());
  // Loads the lists of each branch or tab that staff open.
  const stopLoading = whenNew(
    () => `${getState().branch.id} ${getState().statusOrderList.status}`,
    () => {
      endAll();
      quiet(loadCurrentOrderLists());
      ends = [markListOpen(), reloadRegularly(() => quiet(loadCurrentOrderLists(true)))];
    },
  );
  const isSeen = () => top().name === 'order';
  // Removes notices of orders that staff see in the list.
  const stopClearing = whenNew(
    () =>
      isSeen() &&
      `${getState().branch.id} ${getState().statusOrderList.status} ${getState().notification.localNotification.length}`,
    () => isSeen() && clearVisibleOrderNotifications(),
  );
  return () => {
    stopClearing();
    stopLoading();
    endAll();
    resetListBranch();
  };
}

function openOrder(ids: OrderIds) {
  const {orderId, businessId} = ids;
  const restaurant = businessSelectors.allBusinessList(getState()).find(({id}) => id === businessId);
  const close = enterOrderPage();
  if (restaurant) dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
  let isMissing = false;
  const show = async () => {
    isMissing = true;
    await loadOrderDetailPage(ids);
    isMissing = false;
  };
  const isShown = () => getState().orderDetail.value?.id === orderId;
  const ends = [
    close,
    syncOpenOrder(ids, () => {}),
    onReconnect(() => isMissing && quiet(show())),
    whenNew(isShown, () => isShown() && host.say('sees', String(orderId))),
  ];
  quiet(show());
  return () => {
    for (const end of ends) end();
  };
}

type Params = Partial<OrderIds> & EditParams;
type Page = {name: string; params: Params; close?: () => void};

/** By page name, a function that runs when the page opens. It returns a function that runs when the page closes. */
const screens: Record<string, ((params: Params) => () => void) | undefined> = {
  order: openInbox,
  orderDetail: params => openOrder(params as OrderIds),
  editOrder: () => openForm(() => top().name === 'editOrder' && back()),
};

const pages: Page[] = [{name: 'homepage', params: {}}];

export const top = () => pages.at(-1) as Page;
/** True if "Back" is possible without leaving the order list. */
export const hasBack = () => pages.length > 2;

export function back() {
  if (pages.length > 1) pages.pop()?.close?.();
}

export function backTo(name: string) {
  while (pages.length > 1 && top().name !== name) back();
}

/** Opens a page. If it is open already, goes back to it, and replaces it only if it shows another order. */
function goTo({name, params = {}}: {name: string; params?: Params}) {
  if (pages.some(page => page.name === name)) {
    backTo(name);
    if (params.orderId === undefined || params.orderId === top().params.orderId) return;
    back();
  }
  const page: Page = {name, params};
  pages.push(page);
  page.close = screens[name]?.(params);
}

const navigation = {
  isReady: () => true,
  isFocused: () => true,
  addListener: () => () => {},
  removeListener: () => {},
  dispatch(action: {type: string; payload: {name: string; params?: Params}}) {
    if (action.type === 'NAVIGATE') goTo(action.payload);
    else if (action.type === 'GO_BACK') back();
  },
  goBack: back,
  canGoBack: () => pages.length > 1,
  getCurrentRoute: top,
  getRootState: () => ({type: 'stack', routes: pages, index: pages.length - 1}),
  getState: () => undefined,
  reset: () => {},
};
navigationRef.current = navigation as unknown as typeof navigationRef.current;

export const openedOrder = () =>
  ['orderDetail', 'editOrder'].includes(top().name) ? getState().orderDetail.value : undefined;
