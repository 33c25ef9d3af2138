import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {type ReactNode, useEffect} from 'react';

import {isSandbox} from '@/base/build';
import {navigationRef} from '@/base/navigate';
import {useCampaignPenetrationEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {eventTermsCondition} from '@/features/people/sign-in/state/termsCondition';
import {retryAppStart} from '@/services/api/sessionEnd';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {WaitingPage} from '@/ui/WaitingPage';

import {browserHistory} from './browserHistory';
import {navigationModalOptions} from './header';
import {useIncomingLinks} from './links/useIncomingLinks';
import {MainStack} from './MainStack';
import {lazyScreen, screen} from './screen';
import {type Route, type StackRoute, stackScreens} from './stackScreen';

const Stack = createNativeStackNavigator();
const ForceUpdate = lazyScreen(async () => ({default: (await import('./ForceUpdate')).ForceUpdate}));

/** Screens that open as modals over the main stack. */
export const modalRoutes = {
  scanQRCode: {
    scope: 'anyone',
    screen: screen('ScanQRCode'),
    title: 'deal.redeem.scanQR',
    options: {headerBackTitle: ' '},
  },
  manualOpen: {
    scope: 'BIZINFO_MANAGE_DELIVERY_STATUS',
    screen: screen('ManualOpen'),
    options: {headerShown: false, gestureEnabled: false},
  },
  changeEmployeePin: {scope: 'anyone', screen: screen('ChangeEmployeePin'), options: {headerShown: false}},
  walletError: {scope: 'anyone', screen: screen('WalletError'), options: {headerShown: false}},
} satisfies Record<string, Route>;

/** Screens that only sandbox builds have. In other builds, links to them do nothing. */
export const sandboxRoutes = {
  logRequest: {scope: 'anyone', screen: screen('LogRequest'), options: {headerShown: false}},
  logTracker: {scope: 'anyone', screen: screen('LogTracker'), options: {headerShown: false}},
} satisfies Record<string, Route>;

const normalRoutes: Record<string, StackRoute> = {
  main: {screen: MainStack, options: {headerShown: false}},
  ...modalRoutes,
  ...(isSandbox && sandboxRoutes),
};

const serverDownRoutes: Record<string, StackRoute> = {
  serverDown: {screen: screen('ServerDown'), options: {headerShown: false}},
  salesforceChat: {
    screen: screen('SalesforceChat'),
    title: 'supportCenter.helpCenter.title',
    options: {presentation: 'card'},
  },
};

const forceUpdateRoutes: Record<string, StackRoute> = {
  forceUpdate: {screen: ForceUpdate, options: {headerShown: false, gestureEnabled: false}},
};

type Props = {
  /** Rendered on top of the screens, inside the navigation container. */
  children?: ReactNode;
  /** Called when `navigationRef` can be used. */
  onReady?: () => void;
};

/** Shows the screens of the app, or another page at the start, for a forced update, and while the servers are down. */
export function RootNavigator({children, onReady}: Props) {
  const dispatch = useAppDispatch();
  const isAppReady = useAppSelector(({appReady}) => appReady.isAppReady);
  const hasStartFailed = useAppSelector(({appReady}) => appReady.hasStartFailed);
  const mustUpdate = useAppSelector(({appReady}) => appReady.forceUpdate);
  const isServerDown = useRemoteConfigValue('serverDownConfig').down;
  const arePopupsInNavigator = useCampaignPenetrationEnabled();
  useIncomingLinks();
  // Forget whether the user has accepted the terms and conditions. The next mount of the screens loads this again.
  useEffect(() => () => void dispatch(eventTermsCondition.resetTermsCondition()), [dispatch]);

  if (!isAppReady) return <WaitingPage hasFailed={hasStartFailed} retry={() => void dispatch(retryAppStart())} />;
  // With this flag, `children` contains the popups, which need the navigation container. So keep the container, and
  // show `ForceUpdate` as a screen in it: see `forceUpdateRoutes`.
  if (mustUpdate && !arePopupsInNavigator) return <ForceUpdate />;

  const usualRoutes = isServerDown ? serverDownRoutes : normalRoutes;
  const routes = mustUpdate ? forceUpdateRoutes : usualRoutes;
  return (
    <NavigationContainer
      ref={navigationRef}
      onReady={onReady}
      linking={browserHistory}
      documentTitle={{enabled: false}}
      // Lets push messages and links open screens of the main stack while a modal is in front.
      navigationInChildEnabled
    >
      <Stack.Navigator screenOptions={navigationModalOptions}>{stackScreens(Stack, routes)}</Stack.Navigator>
      {children}
    </NavigationContainer>
  );
}
