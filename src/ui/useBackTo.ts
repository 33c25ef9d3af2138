import {type NavigationProp, type ParamListBase, StackActions, useNavigation} from '@react-navigation/native';

import type {RouteName} from '@/navigation/routeTypes';
import {useCloseFormInBackground} from './useLeaveScreen';

/**
 * Returns a function that goes back from a saved form to the screen `route`. If another page is in front by then, that
 * page stays, and the form closes behind it.
 */
export function useBackTo(route: RouteName) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const closeInBackground = useCloseFormInBackground();
  return (params?: object) => {
    if (navigation.isFocused()) navigation.dispatch(StackActions.popTo(route, params));
    else closeInBackground(route, params);
  };
}
