import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

type Navigation = NavigationProp<ParamListBase>;

/**
 * Returns a function that closes the calling screen. Screens above it stay open.
 * - `closesOpener`: also closes the screen below, which has opened this one. If that screen has unsaved input, it stays
 *   open and asks the user.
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

/** Closes screens from the top, each by its key: they may be behind another screen. */
export function closeScreens(navigation: Navigation, screens: {key: string}[]) {
  const {key: target} = navigation.getState();
  for (const {key: source} of screens.toReversed()) {
    navigation.dispatch({...CommonActions.goBack(), source, target});
  }
}
