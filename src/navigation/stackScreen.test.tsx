/*
 * Builds a native stack with `stackScreens` and checks what surrounds its screens: the error page,
 * the empty default params, the pause before presses count, the back arrow and the permission
 * check. The whole tree is rendered anew before each test, and `openRoute` or `openLinkedRoute`
 * then puts a second screen over `homepage`. The store is shared by all the tests, so those about
 * permissions reset it and set up their own user and shop.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {navigationRef, openLinkedRoute, openRoute} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {baseApi} from '@/store/baseApi';
import type {Business} from '@/store/business';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventUserSettings} from '@/store/state/userSettings';
import {tap} from '@/testing/tap';
import {AppButton} from '@/ui/AppButton';
import {backArrowTo} from './header';
import {type Route, type StackRoute, stackScreens} from './stackScreen';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const Stack = createNativeStackNavigator();

/**
 * Lists the open routes from the bottom of the stack to the front. The result is undefined while
 * no navigation state exists.
 */
const open = () => navigationRef.getRootState()?.routes.map(({name}) => name);

const Counter = () => <Text>The counter</Text>;
/**
 * Throws while rendering if `dish` is missing from the params, which the first test relies on.
 */
const Dish: Screen<{dish: {name: string}}> = ({route}) => <Text>{route.params.dish.name}</Text>;
const Member: Screen<{phone?: string}> = ({route}) => <Text>{`Phone: ${route.params.phone ?? 'none'}`}</Text>;

const pressed = jest.fn();
const Button = () => <AppButton onPress={pressed} text="Press" />;

/**
 * The first entry is the stack's initial route, so `homepage` lies below whatever a test opens. A
 * route without `scope` counts as 'anyone', so only `money` can meet the permission check.
 */
const routes = {
  homepage: {screen: Counter},
  dish: {screen: Dish},
  member: {screen: Member},
  receipt: {screen: Member, options: {headerLeft: backArrowTo('counter')}},
  counter: {screen: Counter},
  button: {screen: Button},
  money: {scope: 'FINANCE_FINANCE', screen: Counter},
} satisfies Record<string, StackRoute & Partial<Route>>;

beforeEach(() => {
  // React reports a caught render error through `console.error`. The mock keeps that expected
  // output out of the test log.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <Provider store={store}>
      <Text>It rings</Text>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>{stackScreens(Stack, routes)}</Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
});

test('a screen that fails to render shows an error page with a way back, and the rest of the app goes on', () => {
  // No params are given, so `route.params` is the default `{}`. `dish` is then undefined, and
  // reading its `name` throws.
  act(() => openRoute('dish'));
  expect(screen.getByText(t('common.errorFallback.title'))).toBeVisible();
  expect(screen.getByText('It rings')).toBeVisible();
  // `homepage` lies below, so `canGoBack()` is true and closing the failed screen uncovers the
  // counter.
  fireEvent.press(screen.getByText(t('common.errorFallback.refresh')));
  expect(screen.getByText('The counter')).toBeVisible();
  expect(screen.queryByText(t('common.errorFallback.title'))).toBeNull();
});

test('a screen that opens without params gets an empty object', () => {
  act(() => openRoute('member'));
  expect(screen.getByText('Phone: none')).toBeVisible();
});

test('a new screen ignores presses for a moment', () => {
  // The mocked clock moves only when `pressAfter` adds to it, so the speed of the machine can't
  // change the result.
  let now = performance.now() + 1000;
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => now);
  const button = () => screen.getByText('Press');
  const pressAfter = (milliseconds: number) => {
    now += milliseconds;
    tap(button());
    return pressed.mock.calls.length;
  };
  act(() => openRoute('button'));
  // The array is evaluated from left to right. The first press comes 200 ms after the screen
  // opened and is ignored, the second after 400 ms and counts, hence 0 and then 1.
  expect([pressAfter(200), pressAfter(200)]).toEqual([0, 1]);
  clock.mockRestore();
});

test('a back arrow to a screen that is not open replaces its own screen by that one', async () => {
  act(() => openRoute('receipt'));
  fireEvent.press(screen.getByLabelText(t('common.back')));
  // `receipt` must be gone: had the arrow merely opened `counter` on top, the list would hold
  // three names.
  await waitFor(() => expect(open()).toEqual(['homepage', 'counter']));
});

describe('a page that needs a permission', () => {
  // Writes the permissions into the query cache as if the server had replied. The user id and the
  // namespace id must equal those set in `beforeEach`, or the guard would look up another cache
  // entry.
  const answer = (permissions: string[]) =>
    act(async () => {
      const {upsertQueryData} = namespacePermissionsApi.util;
      await store.dispatch(upsertQueryData('getPermissionNamespace', {userId: 7, id: 'ns'}, permissions));
    });
  // Runs after the outer `beforeEach`, so the stack is already on the screen. The resets come
  // first because they would otherwise wipe the user and the shop set below. Clearing the API
  // cache also drops the permissions that an earlier test stored.
  beforeEach(() => {
    store.dispatch({type: 'RESET'});
    store.dispatch(baseApi.util.resetApiState());
    const user = {subscribeMonthlyReport: false, subscribeWeeklyReport: false, acceptDailyBalanceReport: false};
    store.dispatch(
      eventUserSettings.setUserSettings({...user, id: 7, testingMode: false, shouldChangePassword: false}),
    );
    store.dispatch(eventRestaurant.setRestaurant({id: 1, namespace: {id: 'ns'}} as Business));
  });
  afterAll(() => void store.dispatch(baseApi.util.resetApiState()));

  test.each([
    {permissions: ['FINANCE_FINANCE'], screens: ['homepage', 'money']},
    {permissions: ['MENU_EDIT'], screens: ['homepage']},
  ])('opened by a link, shows only after the permissions have loaded: $permissions', async ({permissions, screens}) => {
    act(() => openLinkedRoute('money', {path: ''}));
    // `homepage` has the same text but is covered by `money`, so finding nothing means that the
    // guarded page doesn't show its content yet.
    expect(screen.queryByText('The counter')).toBeNull();
    await answer(permissions);
    await waitFor(() => expect(open()).toEqual(screens));
    expect(screen.getByText('The counter')).toBeVisible();
  });

  test('opens without a check if the app itself leads there', async () => {
    await answer(['MENU_EDIT']);
    act(() => openRoute('money'));
    // `getByText` throws if the text is missing, so `expect.anything()` only fills the second
    // place. MENU_EDIT isn't the scope of `money`, yet the page opens, since a route without
    // `path` skips the guard.
    expect([open(), screen.getByText('The counter')]).toEqual([['homepage', 'money'], expect.anything()]);
  });
});
