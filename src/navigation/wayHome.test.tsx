/*
 * Runs the real navigator and store against the test backend, with nearly empty pages, and checks
 * which screens lie on each other while the app starts. `start` signs in and stops at `mainMenu`,
 * because the answer with the shops is held back. A test then navigates or sends a link, calls the
 * returned function to let the home open, and compares the stack, written from bottom to top. The
 * store is shared by the tests, so `start` begins by resetting the backend and signing in anew.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {goBack, navigate, navigationRef, openOrdersAbove} from '@/base/navigate';
import {arrive} from '@/device/links/index.memory';
import {t} from '@/i18n/i18n';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {tellTicketMissing} from '@/shared/printing/missingTicketAlert';
import {backend, runBackend} from '@/testing/backend';
import {openScreens} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {RootNavigator} from './RootNavigator';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('./session', () => ({onAppStart: () => undefined}));
// All pages are empty here but the consent page, which has to be answered.
jest.mock('./BaseRouteTab', () => ({__esModule: true, default: () => null}));
jest.mock('./screens', () => {
  // The import stands inside the factory because Jest moves `jest.mock` above the imports of the
  // file. Any name that the proxy doesn't own gets a loader of an empty page, so a route needs no
  // entry here.
  const Pdpa = () => import('@/features/people/sign-in/screens/Pdpa/Pdpa');
  return {
    screens: new Proxy({Pdpa}, {get: (own, name) => Reflect.get(own, name) ?? (async () => ({default: () => null}))}),
  };
});

runBackend();

const opens = (screens: string) => waitFor(() => expect(openScreens()).toBe(`main ${screens}`));

const draw = () =>
  render(
    <Provider store={store}>
      <RootNavigator />
    </Provider>,
  );

/** Signs a user in, and holds the shops back. Call the returned function to load them, which opens the home. */
async function start({email, isAsked = false}: {email?: string; isAsked?: boolean} = {}) {
  backend.reset();
  for (const person of backend.world.users) if (isAsked) person.privacy = {};
  await signInAt(backend, email);
  // The hold has to exist before `initMainMenu` is dispatched, or the shops could load before the
  // test has acted.
  const answer = backend.hold({operation: 'getBusinesses'});
  draw();
  // Not awaited here: the promise can't settle while the answer is held. The returned function
  // releases the answer first and then waits for it.
  const loading = store.dispatch(actionsInitApp.initMainMenu());
  await opens(isAsked ? 'mainMenu pdpaAgreement' : 'mainMenu');
  return () => {
    answer();
    return act(() => loading);
  };
}

test.each([
  ['owner@example.com', 'homepage'],
  ['chain@example.com', 'chainRestaurant'],
])(
  'an order that %s opens before the shops have loaded stays open, and gets the home below it',
  async (email, home) => {
    const load = await start({email});
    act(() => navigate('orderDetail', {orderId: 5}));
    // The key belongs to one opened page. If the start replaced the order with a second
    // `orderDetail`, the names would still match, but the key would differ.
    const {key} = navigationRef.getCurrentRoute() ?? {};
    await load();
    await opens(`${home} orderDetail`);
    expect(navigationRef.getCurrentRoute()?.key).toBe(key);
    act(goBack);
    await opens(home);
  },
);

test('an alert about a missing ticket that was raised without a screen still shows when the app opens', async () => {
  const load = await start();
  await load();
  // From here until the second `draw`, no navigator is mounted, so the alert can only survive in
  // the store.
  screen.unmount();
  tellTicketMissing('5034', 5);
  const told = store.getState().customAlert;
  draw();
  await opens('homepage');
  expect([told.title, store.getState().customAlert]).toEqual([t('printer.alert.noTicket.title'), told]);
});

test('a link waits for the home and for the answer to a consent page, and a newer link replaces it', async () => {
  const load = await start({isAsked: true});
  arrive('dpq://workingHour');
  arrive('dpq://promotionList');
  act(() => navigate('orderDetail', {orderId: 5}));
  await load();
  await opens('homepage pdpaAgreement orderDetail');

  // Staff can't get around the consent page by going home.
  act(() => navigate('manageBranch'));
  // Going home has closed the order above the consent page, but not the consent page itself.
  expect(openScreens()).toBe('main homepage pdpaAgreement');
  expect(store.getState().popup.disable).toBe(true);
  fireEvent.press(await screen.findByTestId('pdpa_quickAccept'));
  await opens('homepage promotionList');
});

test('a link that had to wait does not open over an order that staff have opened meanwhile', async () => {
  const load = await start();
  arrive('dpq://promotionList');
  // Gives the link time to be handled and put on hold before the order opens. The test depends on
  // this order of events.
  await act(() => new Promise(setImmediate));
  act(() => navigate('orderDetail', {orderId: 5}));
  await load();
  await opens('homepage orderDetail');
  // The stack is already right at this point, so a link that opens late would go unnoticed without
  // this wait.
  await act(() => settled(backend, 20));
  expect(openScreens()).toBe('main homepage orderDetail');
  // A link that is pressed now does open over the order.
  arrive('dpq://workingHour');
  await opens('homepage orderDetail workingHour');
});

test("today's orders open on top of the current page, and no open page moves within the stack", async () => {
  await (await start())();
  await opens('homepage');
  act(() => navigate('order'));
  act(() => navigate('orderCancel'));
  const keys = () => (navigationRef.getRootState()?.routes[0]?.state?.routes ?? []).map(({key}) => key);
  const before = keys();
  act(() => openOrdersAbove());
  expect(openScreens()).toBe('main homepage orderCancel order');
  const after = keys();
  // Compares only the pages that exist both before and after. From [a, b, c] to [a, c, d], both
  // sides give [a, c]; a page that had moved would make them differ.
  expect(after.filter(key => before.includes(key))).toEqual(before.filter(key => after.includes(key)));
  expect(before).not.toContain(after.at(-1));
});

test('a consent page that opens late leads back to the page below it', async () => {
  await (await start())();
  await opens('homepage');
  act(() => navigate('editMenu'));
  // Emptied only now, so that the home opens without a consent page and `updateStatus` is what
  // brings it up.
  for (const person of backend.world.users) person.privacy = {};
  await act(() => store.dispatch(actionsPdpa.updateStatus()));
  expect(openScreens()).toBe('main homepage editMenu pdpaAgreement');
  const accept = await screen.findByTestId('pdpa_quickAccept');
  // One `act` around both presses keeps React from rendering between them, so the second press
  // still meets the open page.
  act(() => {
    // A user may press twice.
    fireEvent.press(accept);
    fireEvent.press(accept);
  });
  // If each press went back one page, `editMenu` would be gone too.
  await opens('homepage editMenu');
});
