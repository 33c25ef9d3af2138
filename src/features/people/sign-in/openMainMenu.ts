import {type NavigationProp, type ParamListBase, StackActions} from '@react-navigation/native';
import type {RouteName} from '@/navigation/routeTypes';

/**
 * Goes on after a sign-in. The new session has taken the login screen out of the stack by itself, with "mainMenu" in
 * its place; the screen of the one-time code stays until it is replaced.
 */
export function openMainMenu(navigation: NavigationProp<ParamListBase>) {
  if (navigation.isFocused()) navigation.dispatch(StackActions.replace('mainMenu' satisfies RouteName));
}
