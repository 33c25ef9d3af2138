import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import type {createNativeStackNavigator, NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {type ReactElement, useState} from 'react';
import type {AnyScreen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import type {Permission} from '@/store/permission';
import {ErrorBoundary} from '@/ui/ErrorBoundary';
import {useGuardBelow} from '@/ui/guardUncovered';
import {lazyComponent} from '@/ui/lazyComponent';
import {WaitingPage} from '@/ui/WaitingPage';

// These load later, since the login needs neither of them.
const OneShop = lazyComponent(async () => ({default: (await import('@/store/OneShop')).OneShop}), WaitingPage);
const PermissionGuard = lazyComponent(
  async () => ({default: (await import('@/ui/PermissionGuard')).PermissionGuard}),
  WaitingPage,
);

export type StackRoute = {
  screen: AnyScreen;
  /** The text of a fixed title. Without it, the header shows the route param `title`. */
  title?: TextPath;
  options?: NativeStackNavigationOptions;
  /** Called at each render of the stack. */
  initialParams?: () => object;
  /** Returns false to leave the screen out. Called at each render of the stack. */
  isRegistered?: () => boolean;
};

/** A screen that may need a permission. */
export type Route = StackRoute & {
  /**
   * The permission that users need to open the page by a link: the same that the page's row or button in the app needs.
   * When the app itself opens the page, it isn't checked again.
   */
  scope: Permission | 'anyone';
};

type LayoutProps = {
  children: ReactElement;
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'goBack'>;
  route: {path?: string};
};

/** When this screen closes, the buttons below it ignore presses for a moment. */
function GuardBelow({children}: Pick<LayoutProps, 'children'>) {
  useGuardBelow();
  return children;
}

/**
 * Catches render errors of a screen, such as after a link without the needed params. The rest of the app keeps running,
 * so that orders still ring.
 */
function errorBoundaryLayout({children, navigation}: LayoutProps) {
  const leave = () => {
    if (!navigation.canGoBack()) return false;
    navigation.goBack();
    return true;
  };
  return (
    <GuardBelow>
      <ErrorBoundary closeScreen={leave}>{children}</ErrorBoundary>
    </GuardBelow>
  );
}

/**
 * Like `errorBoundaryLayout`. Also keeps the screen on the shop for which it was opened if the managed shop changes.
 */
export const ownShopLayout = ({children, ...others}: LayoutProps) =>
  errorBoundaryLayout({...others, children: <OneShop>{children}</OneShop>});

type CheckPermissionProps = Pick<Route, 'scope'> & {path?: string; children: ReactElement};

/** Checks the user's permission if a link has opened the page. Only links set the route's `path`. */
function CheckPermission({scope, path, children}: CheckPermissionProps) {
  // Decided only once: if a later link leads to the open page, the page must not start anew.
  const [isOpenedByLink] = useState(path !== undefined);
  if (!isOpenedByLink || scope === 'anyone') return children;
  return <PermissionGuard scope={scope}>{children}</PermissionGuard>;
}

type Stack = ReturnType<typeof createNativeStackNavigator>;

/** Returns the screens of a stack from a table of routes. `layout` draws what surrounds each screen. */
export const stackScreens = (
  {Screen}: Pick<Stack, 'Screen'>,
  routes: Record<string, StackRoute & {scope?: Route['scope']}>,
  layout = errorBoundaryLayout,
) =>
  Object.entries(routes)
    .filter(([, {isRegistered}]) => isRegistered?.() ?? true)
    .map(([name, {screen, scope = 'anyone', title, options, initialParams}]) => {
      const layoutWithCheck = (props: LayoutProps) => {
        const checkedScreen = (
          <CheckPermission scope={scope} path={props.route.path}>
            {props.children}
          </CheckPermission>
        );
        return layout({...props, children: checkedScreen});
      };
      return (
        <Screen
          key={name}
          name={name}
          component={screen}
          initialParams={initialParams?.() ?? {}}
          layout={layoutWithCheck}
          options={title ? {title: t(title), ...options} : options}
        />
      );
    });
