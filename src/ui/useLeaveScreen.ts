import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

import {runWithoutUnsavedCheck} from '@/base/navigate';

type Navigation = NavigationProp<ParamListBase>;

function closeScreens(navigation: Navigation, screens: {key: string}[]) {
  const {key: target} = navigation.getState();
  for (const {key: source} of screens.toReversed()) {
    navigation.dispatch({...CommonActions.goBack(), source, target});
  }
}

/**
 * Returns a function that closes the calling screen. Screens above it stay open.
 * - `closesOpener`: also closes the screen below, which has opened this one. If that screen has unsaved input, it stays open
 *   and asks the user.
 * - `closesAbove`: also closes all screens above.
 */
export function useLeaveScreen({closesOpener = false, closesAbove = false} = {}) {
  const navigation = useNavigation<Navigation>();
  const {key} = useRoute();
  return () => {
    const {routes} = navigation.getState();
    const index = routes.findIndex(route => route.key === key);
    if (index < 0) return;
    // The first screen of a stack always stays.
    const first = Math.max(closesOpener ? index - 1 : index, 1);
    const end = closesAbove ? routes.length : index + 1;
    closeScreens(navigation, routes.slice(first, end));
  };
}

/**
 * Returns a function to call when a save ends while another page is in front. It closes the form and its earlier steps,
 * down to the screen `returnTo`, which gets `params`. If `returnTo` isn't open, only the form closes. The page in front
 * stays open, and no form asks about unsaved input.
 */
export function useCloseFormInBackground() {
  const navigation = useNavigation<Navigation>();
  const {key} = useRoute();
  return (returnTo: string, params?: object) => {
    const {key: target, routes} = navigation.getState();
    const formIndex = routes.findIndex(route => route.key === key);
    if (formIndex < 0) return;
    const screenBelow = routes.slice(0, formIndex).findLast(({name}) => name === returnTo);
    const firstIndex = screenBelow ? routes.indexOf(screenBelow) + 1 : formIndex;
    const steps = routes.slice(firstIndex, formIndex + 1);
    runWithoutUnsavedCheck(() => closeScreens(navigation, steps));
    if (screenBelow && params)
      navigation.dispatch({...CommonActions.setParams(params), source: screenBelow.key, target});
  };
}
