import {type NavigationProp, type ParamListBase, StackActions, useNavigation} from '@react-navigation/native';

import type {RouteName} from '@/navigation/routeTypes';
import {useCloseFormInBackground} from './useCloseFormInBackground';

/**
 * Returns a function to call after a form is saved: it goes back to the screen `route`. If staff have opened another
 * page during the save, that page stays, and the form closes behind it.
 */
export function useBackTo(route: RouteName) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const closeInBackground = useCloseFormInBackground();
  return (params?: object) => {
    if (navigation.isFocused()) navigation.dispatch(StackActions.popTo(route, params));
    else closeInBackground(route, params);
  };
}
