import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {NavigationContainer, type NavigationState, type PartialState} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {render} from '@testing-library/react-native';
import type {ComponentType, ReactElement} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {navigationRef} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {shopRoutes} from '@/navigation/routes';
import {OneShop} from '@/store/OneShop';

const Root = createNativeStackNavigator();
const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();

const Blank: ComponentType = () => null;
/** For tests: an empty screen. */
export const blank = Blank;

const tabs = ['manageBranch', 'manageMenu', 'orderHistory', 'settings'];

const Homepage = () => (
  <Tabs.Navigator>
    {tabs.map(name => (
      <Tabs.Screen key={name} name={name} component={Blank} />
    ))}
  </Tabs.Navigator>
);

type Screens = Record<string, AnyScreen>;

const withOneShop = ({children}: {children: ReactElement}) => <OneShop>{children}</OneShop>;

/**
 * For tests: renders the given screens in navigators like the app's. The first one is in front. "homepage" always has
 * empty tabs. Screens in `shopRoutes` keep the shop for which they were opened.
 */
export function renderNavigation(screens: Screens) {
  const Main = () => (
    <Stack.Navigator>
      {Object.entries(screens).map(([name, component]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={name === 'homepage' ? Homepage : component}
          layout={name in shopRoutes ? withOneShop : undefined}
        />
      ))}
    </Stack.Navigator>
  );
  return render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef} navigationInChildEnabled>
        <Root.Navigator>
          <Root.Screen name="main" component={Main} />
          <Root.Screen name="scanQRCode" component={Blank} />
        </Root.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}

const namesIn = (state: NavigationState | PartialState<NavigationState> | undefined): string[] => {
  if (!state) return [];
  const open = state.type === 'tab' ? state.routes.filter((_, index) => index === state.index) : state.routes;
  return open.flatMap(({name, state: inner}) => [name, ...namesIn(inner)]);
};

/** Returns the open screens, the front one last: "main homepage manageMenu editMenu". */
export const openScreens = () => namesIn(navigationRef.getRootState()).join(' ');

export const frontParams = () => navigationRef.getCurrentRoute()?.params;
