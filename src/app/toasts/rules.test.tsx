/*
 * Checks which toasts get room, and when the warning of a low volume shows, with the hooks running
 * against the app's real store. `useVisible` condenses the results of the rules into a string of
 * letters, so that a row of the table can state the whole outcome. Each row fills the queues once
 * and is then read on two screens, first on `order` and then on `orderDetail`. The volume test
 * instead changes the volume step by step, where each step builds on the one before.
 */
import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';

import {openRoute} from '@/base/navigate';
import {facts} from '@/device/facts';
import {turn} from '@/device/volume/index.memory';
import {useLowVolumeToast} from '@/features/orders/alerts/toasts/useLowVolumeToast';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import {eventApiToken} from '@/services/api/state/apiToken';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {note} from '@/shared/orders/knownOrders';
import {eventBranch} from '@/store/state/branch';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventUserSettings} from '@/store/state/userSettings';
import {blank, renderNavigation} from '@/testing/navigation';
import {store} from '../store';
import {
  useCanceledOrderToastVisible,
  useIncomingOrderToastVisible,
  useLowPriorityToastVisible,
  useMediumPriorityToastVisible,
} from './rules';

const {dispatch} = store;
const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

// The tests share one store, so what an earlier row queued would otherwise count in the next.
beforeEach(() => act(() => void dispatch({type: 'RESET'})));

const own = {data: {restaurantId: 57, orderId: 1}};
const ownAccepted = {data: {...own.data, isAutoAccept: true}};
/**
 * Order 4 is the one that the table test notes as having added items. The other entries use other
 * ids, so the note doesn't affect them.
 */
const ownAddition = {data: {restaurantId: 57, orderId: 4}};
const other = {data: {restaurantId: 58, orderId: 2}};
const otherGone = {data: {restaurantId: 58, orderId: 3}};

const businessInformation = {
  id: 57,
  publicId: 'p57',
  uiMode: 'FOOD',
  name: {primary: 'Som'},
  workingHours: [],
  deliveryHours: [],
};
/**
 * Makes 57 the managed shop. If a row skips this, `splitByShop` has no id to compare with and
 * counts each entry as another shop's, which is why `own` then gives `O`.
 */
const manage = (autoAccept: boolean) =>
  dispatch(
    eventRestaurant.setRestaurant({
      id: 57,
      mxEnabled: false,
      posEnabled: false,
      businessInformation,
      businessSetting: {autoAccept},
    }),
  );

function goTo(screen: string) {
  // The rules read the route, but render again because of the screen in the store. So the route
  // changes first, or the new render would still see the old one.
  openRoute(screen);
  dispatch(eventNavigationStore.setCurrentScreen(screen));
}

/**
 * A letter for each toast that has room: T this shop's orders, O other shops' orders, C cancellations, L and M low and
 * medium priority.
 */
function useVisible() {
  const {orderInRestaurantVisible, orderOtherRestaurantVisible} = useIncomingOrderToastVisible();
  // The hooks stand left of `&&`, so each render calls all of them. The order of the letters is
  // fixed, which the expected strings rely on.
  return [
    orderInRestaurantVisible && 'T',
    orderOtherRestaurantVisible && 'O',
    useCanceledOrderToastVisible() && 'C',
    useLowPriorityToastVisible() && 'L',
    useMediumPriorityToastVisible() && 'M',
  ]
    .filter(Boolean)
    .join('');
}

type Queues = {
  created?: object[];
  cancelled?: object[];
  isHidden?: boolean;
  isManaging?: boolean;
  listed?: number;
  isAuto?: boolean;
  isTestMode?: boolean;
  tab?: string;
};

// An example: `own` on a tab has no `T`, since staff see the order there, so `LM` remain. On
// `orderDetail` it gets `T`, which takes the room of `L`; `M` stays, as there is no cancellation.
// With `O` and `C` together, `M` goes, too. In the last row no toast for orders shows, yet `L` is
// missing: without a managed shop, a queued order is enough to take the room.
it.each<[string, Queues, string, string]>([
  ['nothing', {}, 'LM', 'LM'],
  ['own new order', {created: [own]}, 'LM', 'TM'],
  ['own new order, while the list is about another branch', {created: [own], listed: 58}, 'TM', 'TM'],
  ['own new order, while it is about all', {created: [own], listed: -1}, 'LM', 'TM'],
  ['own new order in test mode, whose list only has test orders', {created: [own], isTestMode: true}, 'TM', 'TM'],
  ['own accepted order, whose tab staff know', {created: [ownAccepted], isAuto: true}, 'LM', 'TM'],
  [
    "a table's, which waits for staff where the others don't",
    {created: [own], isAuto: true, tab: 'FINISH'},
    'TM',
    'TM',
  ],
  ['what a table has added, which waits for staff, too', {created: [ownAddition], isAuto: true}, 'TM', 'TM'],
  ['new order elsewhere', {created: [other]}, 'OM', 'OM'],
  ['the same, dismissed', {created: [own, other], isHidden: true}, 'LM', 'TM'],
  ['own cancellation', {cancelled: [own]}, 'CM', 'LM'],
  ['cancellation elsewhere', {cancelled: [other]}, 'CM', 'CM'],
  ['both elsewhere', {created: [other], cancelled: [otherGone]}, 'OC', 'OC'],
  ['no business chosen', {created: [own], isManaging: false}, 'OM', 'OM'],
  ['no business chosen, dismissed', {created: [own], isHidden: true, isManaging: false}, 'M', 'M'],
])('%s: the toasts that have room, on the tabs and on other screens', (_, queues, onTab, elsewhere) => {
  const {
    created = [],
    cancelled = [],
    isHidden = false,
    isManaging = true,
    listed = 57,
    isAuto = false,
    isTestMode: testingMode = false,
    tab = 'CREATED',
  } = queues;
  renderNavigation({order: blank, orderDetail: blank});
  const {result} = renderHook(useVisible, {wrapper});
  // One `act` for all changes, so the hooks are read only after the state is complete.
  act(() => {
    if (isManaging) manage(isAuto);
    // Without a signed-in user, the app forgets all orders.
    dispatch(eventApiToken.setToken({accessToken: 'token', expiresAt: 0}));
    // Noted in each row, but it matters only where `ownAddition` is queued.
    note({orderId: 4, businessId: 57}, {addedItems: 'event'});
    dispatch({type: eventUserSettings.setUserSettings.type, payload: {testingMode}});
    dispatch(eventStatusOrderList.setStatusOrderList(tab));
    dispatch(eventBranch.update({id: listed, name: '', publicId: '', permissions: []}));
    for (const entry of created) dispatch(actionsNotification.addLocalNotification(entry));
    for (const entry of cancelled) dispatch(actionsNotification.addCancelNotification(entry));
    // Hides only the orders of other shops. With `own` and `other` queued, `orderDetail` still
    // gives `TM`.
    dispatch(actionsNotification.setShowNotification(!isHidden));
    goTo('order');
  });
  expect(result.current).toBe(onTab);
  act(() => goTo('orderDetail'));
  expect(result.current).toBe(elsewhere);
});

it('the warning of a low volume shows until staff close it, and again when the volume drops again', async () => {
  facts.isEmulator = async () => false;
  dispatch(eventNavigationStore.setCurrentScreen('order'));
  const {result} = renderHook(useLowVolumeToast, {wrapper});
  // Lets the promises that the hook started settle before the volume changes.
  await act(async () => {});
  const isShown = () => result.current.isShowing && result.current.showSound;
  const shownAt = (change: Parameters<typeof turn>[0]) => {
    act(() => turn(change));
    return isShown();
  };
  // The limit itself counts as low: 0.21 is fine, 0.2 is not. One low volume is enough, as the
  // last step has full media volume and silent notifications.
  expect([shownAt({media: 0.21}), shownAt({media: 0.2}), shownAt({media: 1, notification: 0})]).toEqual([
    false,
    true,
    true,
  ]);
  act(() => result.current.setMaxVolume());
  expect(isShown()).toBe(false);
  expect(shownAt({media: 0})).toBe(true);
  act(() => result.current.hideToast());
  // The volume was 0 when staff closed the toast, so 0.1 is still the same drop and stays quiet.
  // Only after both volumes have recovered does the next 0 count as a new one.
  expect([shownAt({media: 0.1}), shownAt({media: 0.8, notification: 1}), shownAt({media: 0})]).toEqual([
    false,
    false,
    true,
  ]);
});
