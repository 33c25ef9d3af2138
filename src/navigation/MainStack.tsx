import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {useEffect} from 'react';

import {isSandbox} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {i18n, useTexts} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {selectFirstRoutes} from '@/store/firstRoutes';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventCustomAlert} from '@/store/state/customAlert';

import {navigationStackOptions} from './header';
import {homeBelow} from './homeBelow';
import {loadOrderPages} from './loadOrderPages';
import {setPageLanguage} from './pageLanguage';
import {firstRoutes, loadHome, mainRoutes, shopRoutes} from './routes';
import {screenFrom} from './screen';
import {screenStateListener} from './screenState';
import {onAppStart} from './session';
import {ofOneShop, stackScreens} from './stackScreen';

const Stack = createNativeStackNavigator();
const ScreenMap = screenFrom(async () => ({default: (await import('./ScreenMap')).ScreenMap}));

/** Every screen of the signed-in app, and those of the sign-in. Its first ones follow the session. */
export function MainStack() {
  const dispatch = useAppDispatch();
  // A refreshed token draws the stack again: the address of a page may hold it.
  const token = useAppSelector(selectAccessToken);
  const first = useAppSelector(selectFirstRoutes);
  // Its headers speak.
  useTexts();

  useEffect(() => void dispatch(eventCustomAlert.resetCustomAlert()), [dispatch]);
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
      UNSTABLE_router={homeBelow}
    >
      {stackScreens(Stack, Object.fromEntries(first.map(name => [name, firstRoutes[name]])))}
      {stackScreens(Stack, shopRoutes, ofOneShop)}
      {stackScreens(Stack, mainRoutes)}
      {isSandbox && <Stack.Screen name="screenMap" component={ScreenMap} options={{title: 'Screens'}} />}
    </Stack.Navigator>
  );
}
