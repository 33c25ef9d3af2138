import type {NavigationProp, ParamListBase, RouteProp} from '@react-navigation/native';
import {type ComponentType, useEffect, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {Gray, Orange} from '@/ui/tokens';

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

/** A screen whose code loads when it is first shown, and again on request when that failed. */
export function screen<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | undefined;

  return function LoadedOnFirstUse(props: Props) {
    const [state, setState] = useState<'loading' | 'failed' | 'ready'>('loading');

    useEffect(() => {
      if (Loaded || state !== 'loading') return;
      let isCurrent = true;
      load().then(
        module => {
          Loaded = module.default;
          if (isCurrent) setState('ready');
        },
        () => isCurrent && setState('failed'),
      );
      return () => {
        isCurrent = false;
      };
    }, [state]);

    if (Loaded) return <Loaded {...props} />;
    return (
      <View style={styles.page}>
        {state === 'failed' ? (
          <AppButton mode="secondary" text={t('common.try_again')} onPress={() => setState('loading')} />
        ) : (
          <ActivityIndicator color={Orange[600]} />
        )}
      </View>
    );
  };
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Gray.white},
});
