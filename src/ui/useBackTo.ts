import {type NavigationProp, type ParamListBase, StackActions, useNavigation} from '@react-navigation/native';

import type {RouteName} from '@/navigation/routeTypes';
import {useCloseFormInBackground} from './useLeaveScreen';

/** Leads from a saved form to the screen that it ends at. Where something else has come in front meanwhile, it stays there. */
export function useBackTo(route: RouteName) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const closeInBackground = useCloseFormInBackground();
  return (params?: object) => {
    if (navigation.isFocused()) navigation.dispatch(StackActions.popTo(route, params));
    else closeInBackground(route, params);
  };
}
