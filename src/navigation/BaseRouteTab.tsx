import {
  type BottomTabBarProps,
  type BottomTabScreenProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import type {ParamListBase} from '@react-navigation/native';
import type {ViewStyle} from 'react-native';
import type {AnyScreen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {tabHeaderOptions} from './header';
import {lazyScreen} from './screen';
import {screenStateListener} from './screenState';
import {screens} from './screens';
import {TabBar} from './tabBar/TabBar';

const Tabs = createBottomTabNavigator();
/** The screens as `AnyScreen`, since the navigator's types don't allow their route params. */
const tabScreens: Record<'ManageBranch' | 'ManageMenu' | 'OrderHistory' | 'Settings', AnyScreen> = {
  ManageBranch: lazyScreen(screens.ManageBranch),
  ManageMenu: lazyScreen(screens.ManageMenu),
  OrderHistory: lazyScreen(screens.OrderHistory),
  Settings: lazyScreen(screens.Settings),
};
const tabBar = (props: BottomTabBarProps) => <TabBar {...props} />;

// In browsers, the other tabs stay behind the one in front, and the Tab key would reach them. Phones remove them.
const hiddenScene = {visibility: 'hidden'} as ViewStyle;

const tabOptions = ({route, navigation}: BottomTabScreenProps<ParamListBase>) => {
  const {routes, index} = navigation.getState();
  return {...tabHeaderOptions({route}), sceneStyle: routes[index]?.key !== route.key && hiddenScene};
};

/** The home screen: four tabs above the app's own tab bar. */
const BaseRouteTab = () => (
  <Tabs.Navigator
    initialRouteName="manageBranch"
    screenOptions={tabOptions}
    screenListeners={screenStateListener}
    tabBar={tabBar}
  >
    <Tabs.Screen
      name="manageBranch"
      component={tabScreens.ManageBranch}
      options={{title: t('tabBar.home'), headerShown: false}}
    />
    <Tabs.Screen name="manageMenu" component={tabScreens.ManageMenu} options={{tabBarLabel: t('tabBar.menu')}} />
    <Tabs.Screen name="orderHistory" component={tabScreens.OrderHistory} options={{title: t('tabBar.history')}} />
    <Tabs.Screen name="settings" component={tabScreens.Settings} options={{title: t('tabBar.settings')}} />
  </Tabs.Navigator>
);
export default BaseRouteTab;
