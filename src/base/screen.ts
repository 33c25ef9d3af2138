import type {NavigationProp, ParamListBase, RouteProp} from '@react-navigation/core';
import type {ComponentType} from 'react';

/** What a screen receives: its navigation handle, and its route with the parameters that it takes. */
export type ScreenProps<Params extends object | undefined = undefined> = {
  navigation: NavigationProp<ParamListBase>;
  route: Omit<RouteProp<ParamListBase>, 'params'> & {params: Params};
};

/** Write it as the type of a screen that takes parameters: `const OrderDetail: Screen<{orderId: string}> = …`. */
export type Screen<Params extends object | undefined = undefined> = ComponentType<ScreenProps<Params>>;

/** For tables, which hold screens of every parameter type. */
// oxlint-disable-next-line typescript/no-explicit-any -- only `any` takes them all
export type AnyScreen = ComponentType<any>;
