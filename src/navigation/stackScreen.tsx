import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import type {createNativeStackNavigator, NativeStackNavigationOptions} from '@react-navigation/native-stack';
import type {ReactElement} from 'react';
import type {AnyScreen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {ErrorBoundary} from '@/ui/ErrorBoundary';

export type Route = {
  screen: AnyScreen;
  /** Path of the fixed title's text. Without one the header shows the route's parameter `title`. */
  title?: TextPath;
  options?: NativeStackNavigationOptions;
  /** Asked each time the stack is drawn, like `isRegistered`. */
  initialParams?: () => object;
  isRegistered?: () => boolean;
};

type Layout = {children: ReactElement; navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'goBack'>};

/** A link can open a screen without what it needs. One that can't be drawn takes nothing else along: orders still ring. */
function contained({children, navigation}: Layout) {
  const leave = () => {
    if (!navigation.canGoBack()) return false;
    navigation.goBack();
    return true;
  };
  return <ErrorBoundary leave={leave}>{children}</ErrorBoundary>;
}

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
        initialParams={initialParams?.() ?? {}}
        layout={contained}
        options={title ? {title: t(title), ...options} : options}
      />
    ));
