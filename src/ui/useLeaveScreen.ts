import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

import {runWithoutUnsavedCheck} from '@/base/navigate';

type Navigation = NavigationProp<ParamListBase>;

/** The topmost first. */
function close(navigation: Navigation, screens: {key: string}[]) {
  const {key: target} = navigation.getState();
  for (const {key: source} of screens.toReversed()) {
    navigation.dispatch({...CommonActions.goBack(), source, target});
  }
}

/**
 * Gives what closes the calling screen: once, and only that one, whatever lies over it by then. With `opener` the screen
 * that led to it is closed too. That is asked by itself: where it holds unsaved input it stays, with its question. With
 * `withAllOver` goes what was opened from it.
 */
export function useLeaveScreen({opener = false, withAllOver = false} = {}) {
  const navigation = useNavigation<Navigation>();
  const {key} = useRoute();
  return () => {
    const {routes} = navigation.getState();
    const index = routes.findIndex(route => route.key === key);
    // The first screen has nothing below it and stays.
    const end = withAllOver && index >= 0 ? routes.length : index + 1;
    close(navigation, routes.slice(Math.max(opener ? index - 1 : index, 1), end));
  };
}

/**
 * Gives what closes the calling screen after a save from below what has come over it: with the earlier steps of the form,
 * up to the screen at which it ends. That gets the parameters. Nobody is asked.
 */
export function useLeaveSteps() {
  const navigation = useNavigation<Navigation>();
  const {key} = useRoute();
  return (end: string, params?: object) => {
    const {key: target, routes} = navigation.getState();
    const index = routes.findIndex(route => route.key === key);
    const endIndex = routes.slice(0, Math.max(index, 0)).findLastIndex(({name}) => name === end);
    const steps = routes.slice(endIndex < 0 ? index : endIndex + 1, index + 1);
    runWithoutUnsavedCheck(() => close(navigation, steps));
    const source = routes[endIndex]?.key;
    if (source && params) navigation.dispatch({...CommonActions.setParams(params), source, target});
  };
}
