import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import type {ReactNode} from 'react';

import {isSandbox} from '@/base/build';
import {navigationRef} from '@/base/navigate';
import {useCampaignPenetrationEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {startAgain} from '@/services/api/sessionEnd';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {WaitingPage} from '@/ui/WaitingPage';

import {browserHistory} from './browserHistory';
import {navigationModalOptions} from './header';
import {useIncomingLinks} from './links/useIncomingLinks';
import {MainStack} from './MainStack';
import {lazyScreen, screen} from './screen';
import {type InnerRoute, type Route, stackScreens} from './stackScreen';

const Stack = createNativeStackNavigator();
const ForceUpdate = lazyScreen(async () => ({default: (await import('./ForceUpdate')).ForceUpdate}));

/** What opens over the main stack. */
export const modalRoutes = {
  scanQRCode: {
    right: 'anyone',
    screen: screen('ScanQRCode'),
    title: 'deal.redeem.scanQR',
    options: {headerBackTitle: ' '},
  },
  manualOpen: {
    right: 'BIZINFO_MANAGE_DELIVERY_STATUS',
    screen: screen('ManualOpen'),
    options: {headerShown: false, gestureEnabled: false},
  },
  changeEmployeePin: {right: 'anyone', screen: screen('ChangeEmployeePin'), options: {headerShown: false}},
  walletError: {right: 'anyone', screen: screen('WalletError'), options: {headerShown: false}},
} satisfies Record<string, Route>;

/** Other builds don't know them, so that a link to one leads nowhere. */
export const sandboxRoutes = {
  logRequest: {right: 'anyone', screen: screen('LogRequest'), options: {headerShown: false}},
  logTracker: {right: 'anyone', screen: screen('LogTracker'), options: {headerShown: false}},
} satisfies Record<string, Route>;

/** The app as it usually is. */
const normalRoutes: Record<string, InnerRoute> = {
  main: {screen: MainStack, options: {headerShown: false}},
  ...modalRoutes,
  ...(isSandbox && sandboxRoutes),
};

/** All that is left while the platform's services are out of order. */
const serverDownRoutes: Record<string, InnerRoute> = {
  serverDown: {screen: screen('ServerDown'), options: {headerShown: false}},
  salesforceChat: {
    screen: screen('SalesforceChat'),
    title: 'supportCenter.helpCenter.title',
    options: {presentation: 'card'},
  },
};

const forceUpdateRoutes: Record<string, InnerRoute> = {
  forceUpdate: {screen: ForceUpdate, options: {headerShown: false, gestureEnabled: false}},
};

type Props = {
  /** Drawn over the screens, where it can follow the navigation. */
  children?: ReactNode;
  /** The navigation container is there: `navigationRef` works. */
  onReady?: () => void;
};

/** Decides which app the user sees: the usual one, or what stands in for it. */
export function RootNavigator({children, onReady}: Props) {
  const dispatch = useAppDispatch();
  const isAppReady = useAppSelector(({appReady}) => appReady.isAppReady);
  const hasStartFailed = useAppSelector(({appReady}) => appReady.hasStartFailed);
  const mustUpdate = useAppSelector(({appReady}) => appReady.forceUpdate);
  const isServerDown = useRemoteConfigValue('serverDownConfig').down;
  const hasPopupsInside = useCampaignPenetrationEnabled();
  useIncomingLinks();

  if (!isAppReady) return <WaitingPage hasFailed={hasStartFailed} retry={() => void dispatch(startAgain())} />;
  if (mustUpdate && !hasPopupsInside) return <ForceUpdate />;

  const currentRoutes = () => {
    if (mustUpdate) return forceUpdateRoutes;
    return isServerDown ? serverDownRoutes : normalRoutes;
  };
  return (
    <NavigationContainer
      ref={navigationRef}
      onReady={onReady}
      linking={browserHistory}
      documentTitle={{enabled: false}}
      // Push messages and links open screens of the main stack while another of the root's is in front.
      navigationInChildEnabled
    >
      <Stack.Navigator screenOptions={navigationModalOptions}>{stackScreens(Stack, currentRoutes())}</Stack.Navigator>
      {children}
    </NavigationContainer>
  );
}
