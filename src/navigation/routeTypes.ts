import type {ComponentType} from 'react';

import type {steps} from './OnboardingStack';
import type {modalRoutes, sandboxRoutes} from './RootNavigator';
import type {firstRoutes, shopIndependentRoutes, shopRoutes} from './routes';
import type {screen} from './screen';

/** The tabs that aren't also routes of the main stack. */
type OtherTabs = {
  manageBranch: {screen: ReturnType<typeof screen<'ManageBranch'>>};
  manageMenu: {screen: ReturnType<typeof screen<'ManageMenu'>>};
};
type Routes = typeof shopRoutes &
  typeof shopIndependentRoutes &
  typeof firstRoutes &
  typeof modalRoutes &
  typeof sandboxRoutes &
  typeof steps &
  OtherTabs;

export type RouteName = keyof Routes | 'screenMap';

type ParamsIn<R> = R extends {screen: ComponentType<infer Props>}
  ? Props extends {route: {params: infer Params}}
    ? Params
    : undefined
  : undefined;

type ParamsOf<Name extends RouteName> = Name extends keyof Routes ? ParamsIn<Routes[Name]> : undefined;

/** Params for all screens. `title`: for headers without a fixed title. `shopId`: a shop other than the managed one. */
type CommonParams<Name extends RouteName> = {title?: string} & (Name extends keyof typeof shopRoutes
  ? {shopId?: number}
  : {});

/** The argument after a route's name in `navigate`. `object extends Params`: true if all params are optional. */
export type RouteParams<Name extends RouteName> =
  ParamsOf<Name> extends infer Params extends object
    ? object extends Params
      ? [params?: Params & CommonParams<Name>]
      : [params: Params & CommonParams<Name>]
    : [params?: object];
