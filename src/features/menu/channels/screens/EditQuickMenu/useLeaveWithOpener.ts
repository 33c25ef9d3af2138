import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

/**
 * Gives what closes the calling screen and the one that led to it, whatever lies over them by then. The latter is asked
 * by itself: where it holds unsaved input it stays, with its question.
 */
export function useLeaveWithOpener() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  return () => {
    const {key: target, routes} = navigation.getState();
    const index = routes.findIndex(route => route.key === key);
    for (const route of routes.slice(Math.max(index - 1, 1), index + 1).toReversed()) {
      navigation.dispatch({...CommonActions.goBack(), source: route.key, target});
    }
  };
}
