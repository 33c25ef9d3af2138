import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {bringOrders, goBack, navigate, navigationRef} from '@/base/navigate';
import {arrive} from '@/device/links/index.memory';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {backend, runBackend} from '@/testing/backend';
import {openScreens} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {RootNavigator} from './RootNavigator';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('./session', () => ({onAppStart: () => undefined}));
// What the pages show doesn't matter, but for the question about personal data.
jest.mock('./BaseRouteTab', () => ({__esModule: true, default: () => null}));
jest.mock('./screens', () => {
  const Pdpa = () => import('@/features/people/sign-in/screens/Pdpa/Pdpa');
  return {
    screens: new Proxy({Pdpa}, {get: (own, name) => Reflect.get(own, name) ?? (async () => ({default: () => null}))}),
  };
});

runBackend();

const opens = (screens: string) => waitFor(() => expect(openScreens()).toBe(`main ${screens}`));

/** Signs somebody in, whose home opens with the returned function. */
async function start({email, isAsked = false}: {email?: string; isAsked?: boolean} = {}) {
  backend.reset();
  for (const person of backend.world.users) if (isAsked) person.privacy = {};
  await signInAt(backend, email);
  const answer = backend.hold({operation: 'getBusinesses'});
  render(
    <Provider store={store}>
      <RootNavigator />
    </Provider>,
  );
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
])('an order that %s opens before the shops are known stays, and has the home below it', async (email, home) => {
  const load = await start({email});
  act(() => navigate('orderDetail', {orderId: 5}));
  const {key} = navigationRef.getCurrentRoute() ?? {};
  await load();
  await opens(`${home} orderDetail`);
  expect(navigationRef.getCurrentRoute()?.key).toBe(key);
  act(goBack);
  await opens(home);
});

test('a link waits for the home, and the answer to a question, and gives way to a newer one', async () => {
  const load = await start({isAsked: true});
  arrive('dpq://workingHour');
  arrive('dpq://promotionList');
  act(() => navigate('orderDetail', {orderId: 5}));
  await load();
  await opens('homepage pdpaAgreement orderDetail');

  // No way home leads past the question.
  act(() => navigate('manageBranch'));
  expect(openScreens()).toBe('main homepage pdpaAgreement');
  expect(store.getState().popup.disable).toBe(true);
  fireEvent.press(await screen.findByTestId('pdpa_quickAccept'));
  await opens('homepage promotionList');
});

test('a link that had to wait covers no order that somebody has opened since', async () => {
  const load = await start();
  arrive('dpq://promotionList');
  await act(() => new Promise(setImmediate));
  act(() => navigate('orderDetail', {orderId: 5}));
  await load();
  await opens('homepage orderDetail');
  await act(() => settled(backend, 20));
  expect(openScreens()).toBe('main homepage orderDetail');
  // One that is pressed now does.
  arrive('dpq://workingHour');
  await opens('homepage orderDetail workingHour');
});

test("there is one list of today's orders, which comes to the front from below what staff have in hand", async () => {
  await (await start())();
  await opens('homepage');
  act(() => navigate('order'));
  const {key} = navigationRef.getCurrentRoute() ?? {};
  act(() => navigate('orderCancel'));
  act(() => bringOrders());
  expect(openScreens()).toBe('main homepage orderCancel order');
  expect(navigationRef.getCurrentRoute()?.key).toBe(key);
});

test('a question that comes late leads back to the page that it has covered', async () => {
  await (await start())();
  await opens('homepage');
  act(() => navigate('editMenu'));
  for (const person of backend.world.users) person.privacy = {};
  await act(() => store.dispatch(actionsPdpa.updateStatus()));
  expect(openScreens()).toBe('main homepage editMenu pdpaAgreement');
  const accept = await screen.findByTestId('pdpa_quickAccept');
  act(() => {
    // Quick hands press twice.
    fireEvent.press(accept);
    fireEvent.press(accept);
  });
  await opens('homepage editMenu');
});
