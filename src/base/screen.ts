import type {NavigationProp, ParamListBase, RouteProp} from '@react-navigation/core';
import type {ComponentType} from 'react';

/** Props of a screen. `Params`: its route params. */
export type ScreenProps<Params extends object | undefined = undefined> = {
  navigation: NavigationProp<ParamListBase>;
  route: Omit<RouteProp<ParamListBase>, 'params'> & {params: Params};
};

/** Type of a screen component: `const OrderDetail: Screen<{orderId: string}> = …`. */
export type Screen<Params extends object | undefined = undefined> = ComponentType<ScreenProps<Params>>;

// oxlint-disable-next-line typescript/no-explicit-any -- only `any` accepts screens of all params
export type AnyScreen = ComponentType<any>;
