import type {NavigationAction, ParamListBase, Router, StackNavigationState} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {useEffect} from 'react';

import {isSandbox} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {i18n, useTranslationUpdates} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {selectFirstRoutes} from '@/store/firstRoutes';
import {useAppSelector} from '@/store/hooks';

import {navigationStackOptions} from './header';
import {loadOrderPages} from './loadOrderPages';
import {setPageLanguage} from './pageLanguage';
import {firstRoutes, loadHome, shopIndependentRoutes, shopRoutes} from './routes';
import {lazyScreen} from './screen';
import {screenStateListener} from './screenState';
import {onAppStart} from './session';
import {ownShopLayout, stackScreens} from './stackScreen';

const Stack = createNativeStackNavigator();
const ScreenMap = lazyScreen(async () => ({default: (await import('./ScreenMap')).ScreenMap}));

/**
 * Puts the home below a screen that was opened while the shops were loading. The page below that screen, `mainMenu`,
 * disappears once they have loaded. Without the home, staff couldn't go back, and on iPhones they would have to end the
 * app.
 */
const keepHomeBelow = <Action extends NavigationAction>(
  router: Router<StackNavigationState<ParamListBase>, Action>,
): Partial<typeof router> => ({
  getStateForRouteNamesChange(state, change) {
    const remaining = router.getStateForRouteNamesChange(state, change);
    const hasFirstScreen = remaining.routes.some(({name}) => name in firstRoutes);
    if (hasFirstScreen) return remaining;
    const {routes: newHome} = router.getInitialState(change);
    return {...remaining, index: remaining.index + newHome.length, routes: [...newHome, ...remaining.routes]};
  },
});

/** The stack with all screens, also those of the login. The session decides which screens are first. */
export function MainStack() {
  // Renders the stack again with each new token, since the `initialParams` of the route `packages` contain the token.
  const token = useAppSelector(selectAccessToken);
  const first = useAppSelector(selectFirstRoutes);
  // The headers contain texts, so render them again when other texts have loaded.
  useTranslationUpdates();

  const {locale} = i18n;
  useEffect(() => setPageLanguage(locale), [locale]);

  const isSignedIn = Boolean(token);
  useEffect(() => {
    if (!isSignedIn) return undefined;
    fireAndForget(loadHome());
    fireAndForget(loadOrderPages());
    return onAppStart();
  }, [isSignedIn]);

  return (
    <Stack.Navigator
      screenOptions={navigationStackOptions}
      screenListeners={screenStateListener}
      UNSTABLE_router={keepHomeBelow}
    >
      {stackScreens(Stack, Object.fromEntries(first.map(name => [name, firstRoutes[name]])))}
      {stackScreens(Stack, shopRoutes, ownShopLayout)}
      {stackScreens(Stack, shopIndependentRoutes)}
      {isSandbox && <Stack.Screen name="screenMap" component={ScreenMap} options={{title: 'Screens'}} />}
    </Stack.Navigator>
  );
}
