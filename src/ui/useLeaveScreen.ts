import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

/**
 * Gives what closes the calling screen: once, and only that one, whatever lies over it by then. With `opener` the screen
 * that led to it is closed too. That is asked by itself: where it holds unsaved input it stays, with its question. With
 * `withAllOver` goes what was opened from it.
 */
export function useLeaveScreen({opener = false, withAllOver = false} = {}) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  return () => {
    const {key: target, routes} = navigation.getState();
    const index = routes.findIndex(route => route.key === key);
    // The first screen has nothing below it and stays.
    const end = withAllOver && index >= 0 ? routes.length : index + 1;
    for (const route of routes.slice(Math.max(opener ? index - 1 : index, 1), end).toReversed()) {
      navigation.dispatch({...CommonActions.goBack(), source: route.key, target});
    }
  };
}
