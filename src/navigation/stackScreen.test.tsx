import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {Provider} from 'react-redux';

import {navigationRef, openRoute} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {store} from '@/store/setup';
import {backTo} from './header';
import {stackScreens} from './stackScreen';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const Stack = createNativeStackNavigator();

const Counter = () => <Text>The counter</Text>;
const Dish: Screen<{dish: {name: string}}> = ({route}) => <Text>{route.params.dish.name}</Text>;
const Member: Screen<{phone?: string}> = ({route}) => <Text>{`Phone: ${route.params.phone ?? 'none'}`}</Text>;

const routes = {
  homepage: {screen: Counter},
  dish: {screen: Dish},
  member: {screen: Member},
  receipt: {screen: Member, options: {headerLeft: backTo('counter')}},
  counter: {screen: Counter},
};

beforeEach(() => {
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

test("a screen that can't be drawn without its parameters leaves the rest alone, and leads back", () => {
  act(() => openRoute('dish'));
  expect(screen.getByText(t('common.errorFallback.title'))).toBeVisible();
  expect(screen.getByText('It rings')).toBeVisible();
  fireEvent.press(screen.getByText(t('common.errorFallback.refresh')));
  expect(screen.getByText('The counter')).toBeVisible();
  expect(screen.queryByText(t('common.errorFallback.title'))).toBeNull();
});

test('a screen that is opened without parameters finds none in them', () => {
  act(() => openRoute('member'));
  expect(screen.getByText('Phone: none')).toBeVisible();
});

test('an arrow to a screen that is not open puts it in place of its own', async () => {
  act(() => openRoute('receipt'));
  fireEvent.press(screen.getByLabelText(t('common.back')));
  const open = () => navigationRef.getRootState()?.routes.map(({name}) => name);
  await waitFor(() => expect(open()).toEqual(['homepage', 'counter']));
});
