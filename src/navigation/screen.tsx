import type {NavigationProp, ParamListBase, RouteProp} from '@react-navigation/native';
import type {ComponentType} from 'react';

import {onFirstUse} from '@/ui/onFirstUse';
import {WaitingPage} from '@/ui/WaitingPage';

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

/** A screen of the table: its code loads when it is first shown. */
export const screen = <Props extends object>(load: () => Promise<{default: ComponentType<Props>}>) =>
  onFirstUse(load, WaitingPage);
