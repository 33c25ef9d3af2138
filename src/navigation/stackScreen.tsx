import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import type {createNativeStackNavigator, NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {type ReactElement, useState} from 'react';
import type {AnyScreen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import type {Permission} from '@/store/permission';
import {ErrorBoundary} from '@/ui/ErrorBoundary';
import {lazyComponent} from '@/ui/lazyComponent';
import {useCoversAll} from '@/ui/useMispressGuard';
import {WaitingPage} from '@/ui/WaitingPage';

// The sign-in, which starts the app, needs neither.
const OneShop = lazyComponent(async () => ({default: (await import('@/store/OneShop')).OneShop}), WaitingPage);
const PermissionRoute = lazyComponent(
  async () => ({default: (await import('@/ui/PermissionRoute')).PermissionRoute}),
  WaitingPage,
);

/** A screen of a stack that stands inside another page, or of one that no link leads to. */
export type InnerRoute = {
  screen: AnyScreen;
  /** Path of the fixed title's text. Without one the header shows the route's parameter `title`. */
  title?: TextPath;
  options?: NativeStackNavigationOptions;
  /** Asked each time the stack is drawn, like `isRegistered`. */
  initialParams?: () => object;
  isRegistered?: () => boolean;
};

export type Route = InnerRoute & {
  /**
   * What a link asks of its user: the right that the page's own row or button asks for. Where the app itself leads,
   * nobody is asked again.
   */
  right: Permission | 'anyone';
};

type Layout = {
  children: ReactElement;
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'goBack'>;
  route: {path?: string};
};

function CoversOthers({children}: Pick<Layout, 'children'>) {
  useCoversAll();
  return children;
}

/** A link can open a screen without what it needs. One that can't be drawn takes nothing else along: orders still ring. */
function withErrorBoundary({children, navigation}: Layout) {
  const leave = () => {
    if (!navigation.canGoBack()) return false;
    navigation.goBack();
    return true;
  };
  return (
    <CoversOthers>
      <ErrorBoundary leave={leave}>{children}</ErrorBoundary>
    </CoversOthers>
  );
}

/** The same for screens that belong to one shop. */
export const withOwnShop = ({children, ...layout}: Layout) =>
  withErrorBoundary({...layout, children: <OneShop>{children}</OneShop>});

type CheckRightProps = Pick<Route, 'right'> & {path?: string; children: ReactElement};

/** It asks whoever a link brings here. What is open already stays as it is when a link leads to it again. */
function CheckRight({right, path, children}: CheckRightProps) {
  const [isLinked] = useState(path !== undefined);
  return isLinked && right !== 'anyone' ? <PermissionRoute scope={right}>{children}</PermissionRoute> : children;
}

type Stack = ReturnType<typeof createNativeStackNavigator>;

/** The screens of a stack, from a table of routes. */
export const stackScreens = (
  {Screen}: Pick<Stack, 'Screen'>,
  routes: Record<string, InnerRoute & Partial<Route>>,
  layout = withErrorBoundary,
) =>
  Object.entries(routes)
    .filter(([, {isRegistered}]) => isRegistered?.() ?? true)
    .map(([name, {screen, right = 'anyone', title, options, initialParams}]) => (
      <Screen
        key={name}
        name={name}
        component={screen}
        initialParams={initialParams?.() ?? {}}
        layout={(props: Layout) =>
          layout({
            ...props,
            children: (
              <CheckRight right={right} path={props.route.path}>
                {props.children}
              </CheckRight>
            ),
          })
        }
        options={title ? {title: t(title), ...options} : options}
      />
    ));
