/*
 * Runs the navigation functions against a mounted container with stub screens, and compares the
 * names of the open screens afterwards. The tables open their screens in turn, each in an `act` of
 * its own, so that one call has settled before the next one reads the navigation state.
 */
import {usePreventRemove} from '@react-navigation/native';
import {act, renderHook} from '@testing-library/react-native';

import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';

import {closeRoute, getCurrentRoute, goBack, openOrdersAbove, openRoute, popToHome, reset} from './navigate';
import {useFrontRouteKey} from './useFrontRouteKey';

/**
 * Refuses each attempt to remove it, like a form with unsaved input. The empty callback asks
 * nobody, so the refusal is final.
 */
function Form() {
  usePreventRemove(true, () => {});
  return null;
}

const screens = {homepage: blank, orderDetail: blank, order: blank, form: Form, salesforceChat: blank, mainMenu: blank};

test('the functions do nothing while no navigation container is mounted', () => {
  openRoute('orderDetail', {orderId: 1});
  goBack();
  reset({routes: [{name: 'main'}]});
  // "" counts as a home, so `popToHome` returns true without a container.
  expect([getCurrentRoute(), popToHome()]).toEqual(['', true]);
});

// In the third row, `order` isn't open yet, so the order detail in front closes before the list
// opens. `scanQRCode` isn't among `screens`, so opening it changes nothing.
test.each([
  {through: ['order', 'orderDetail'], open: 'main homepage manageBranch order orderDetail'},
  {through: ['order', 'orderDetail', 'order'], open: 'main homepage manageBranch order'},
  {through: ['orderDetail', 'order', 'orderDetail'], open: 'main homepage manageBranch order orderDetail'},
  {through: ['order', 'manageMenu'], open: 'main homepage manageMenu'},
  {through: ['scanQRCode', 'orderDetail'], open: 'main homepage manageBranch orderDetail'},
])('opening $through in turn leaves open: $open', ({through, open}) => {
  renderNavigation(screens);
  for (const name of through) act(() => openRoute(name));
  expect(openScreens()).toBe(open);
});

// `manageMenu` is no home, so the first row goes back once more from that tab, to `manageBranch`.
// In the second, the front key stays the same after `goBack`, which ends the loop with false.
test.each([
  {from: ['manageMenu', 'order', 'orderDetail'], front: 'manageBranch', isHome: true},
  {from: ['order', 'form', 'orderDetail'], front: 'form', isHome: false},
])('popToHome from $from ends at $front', ({from, front, isHome}) => {
  renderNavigation(screens);
  for (const name of from) act(() => openRoute(name));
  let isAtHome: boolean | undefined;
  act(() => {
    isAtHome = popToHome();
  });
  expect([isAtHome, getCurrentRoute()]).toEqual([isHome, front]);
});

// Closing `order` would also remove the form above it, so the whole step is refused and even
// `orderDetail` stays. Closing `form` first removes `orderDetail`, then fails at the form itself.
test.each([
  {name: 'order', open: 'main homepage manageBranch order form orderDetail'},
  {name: 'orderDetail', open: 'main homepage manageBranch order form'},
  {name: 'form', open: 'main homepage manageBranch order form'},
  {name: 'settings', open: 'main homepage manageBranch order form orderDetail'},
])('closeRoute of $name leaves open: $open', ({name, open}) => {
  renderNavigation(screens);
  for (const route of ['order', 'form', 'orderDetail']) act(() => openRoute(route));
  act(() => closeRoute(name));
  expect(openScreens()).toBe(open);
});

// In the third row the old `order` closes from below the chat, while `orderDetail` and the chat
// stay. The second press finds `order` in front once the detail has closed, so the result is the
// same.
test.each([
  {through: [], open: 'order orderDetail'},
  {through: ['order', 'orderDetail'], open: 'order orderDetail'},
  {through: ['order', 'orderDetail', 'salesforceChat'], open: 'orderDetail salesforceChat order orderDetail'},
  {through: ['orderDetail', 'salesforceChat'], open: 'orderDetail salesforceChat order orderDetail'},
])('bringOrders and a new order above $through leave open: $open', ({through, open}) => {
  renderNavigation(screens);
  for (const name of through) act(() => openRoute(name));
  // Staff may press the notice of the order twice.
  for (let times = 0; times < 2; times++) {
    act(() => {
      openOrdersAbove();
      openRoute('orderDetail');
    });
  }
  expect(openScreens()).toBe(`main homepage manageBranch ${open}`);
  // A screen that staff left below the list isn't reused for the new order: another one opens.
  act(() => openRoute('salesforceChat'));
  expect(openScreens()).toBe(`main homepage manageBranch ${open} salesforceChat`);
  act(() => closeRoute('salesforceChat'));
  expect(openScreens()).toBe(`main homepage manageBranch ${open}`);
});

test('"back" from a cancelled order leads to the history, even if an earlier history is open below the list', () => {
  renderNavigation({...screens, orderHistory: blank});
  const open = (name: string) => act(() => openRoute(name));
  open('order');
  open('orderHistory');
  act(() => {
    openOrdersAbove();
    openRoute('orderDetail');
  });
  // The earlier history lies below `order`, so a second one opens. The order detail in front must
  // close first, although `orderHistory` is already open.
  open('orderHistory');
  open('orderDetail');
  act(goBack);
  expect(openScreens()).toBe('main homepage manageBranch orderHistory order orderHistory');
});

test('a home tab gets a new params object each time that it is opened', () => {
  renderNavigation(screens);
  const params = [1, 2].map(() => {
    act(() => openRoute('manageMenu'));
    return frontParams();
  });
  expect(params).toEqual([{}, {}]);
  // `toEqual` would also pass for one shared object, so the identity is checked separately.
  expect(params[0]).not.toBe(params[1]);
});

test('useFrontRouteKey follows the screens of the next container, which a sign-out mounts', () => {
  const {unmount} = renderNavigation(screens);
  // The hook is rendered once and outlives the first container, so it must hear of changes in the
  // second.
  const {result} = renderHook(useFrontRouteKey);
  unmount();
  renderNavigation(screens);
  act(() => openRoute('order'));
  expect(result.current).toMatch(/^order-/);
});

// `mainMenu` is no home, so the loop ends only because there is nothing to go back to.
test('popToHome stops at the last screen of the stack', () => {
  renderNavigation({mainMenu: blank, homepage: blank});
  act(() => void popToHome());
  expect(getCurrentRoute()).toBe('mainMenu');
});
