import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

/** Gives what closes the calling screen: once, and only that one, whatever lies over it by then. */
export function useLeaveScreen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  return () => {
    const {key: target, routes} = navigation.getState();
    const isThere = routes.findIndex(route => route.key === key) > 0;
    if (isThere) navigation.dispatch({...CommonActions.goBack(), source: key, target});
  };
}
