import type {createNativeStackNavigator, NativeStackNavigationOptions} from '@react-navigation/native-stack';

import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';

import type {AnyScreen} from './screen';

export type Route = {
  screen: AnyScreen;
  /** Path of the fixed title's text. Without one the header shows the route's parameter `title`. */
  title?: TextPath;
  options?: NativeStackNavigationOptions;
  /** Asked each time the stack is drawn, like `isRegistered`. */
  initialParams?: () => object;
  isRegistered?: () => boolean;
};

type Stack = ReturnType<typeof createNativeStackNavigator>;

/** The screens of a stack, from a table of routes. */
export const stackScreens = ({Screen}: Pick<Stack, 'Screen'>, routes: Record<string, Route>) =>
  Object.entries(routes)
    .filter(([, {isRegistered}]) => isRegistered?.() ?? true)
    .map(([name, {screen, title, options, initialParams}]) => (
      <Screen
        key={name}
        name={name}
        component={screen}
        initialParams={initialParams?.()}
        options={title ? {title: t(title), ...options} : options}
      />
    ));
