import {useRef} from 'react';
import {ActivityIndicator, StyleSheet, Switch, type SwitchProps, View} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {facts} from '@/device/facts';

import {takesPresses} from './Backdrop';
import {stopClickPropagation} from './press';
import {Gray, Orange} from './tokens';
import {useMispressGuard} from './useMispressGuard';

type Props = SwitchProps & {
  /** What it was pressed for is under way. A spinner covers it, but it stays: the keyboard's focus comes back to it. */
  isBusy?: boolean;
};

/** The platform's switch in the app's colours. Like our buttons it takes only presses that were meant for it. */
export function CustomSwitch({isBusy = false, onValueChange, ...rest}: Props) {
  const view = useRef<Switch>(null);
  const {notePress, isIntended} = useMispressGuard(view, isBusy || rest.testID);
  const props: SwitchProps = {
    ...rest,
    onTouchStart: notePress,
    onValueChange: value => (isIntended() && !isBusy ? onValueChange?.(value) : undefined),
    // With colours of its own, a disabled one would look the same as one that can be turned.
    style: [rest.disabled && styles.disabled, isBusy && styles.hidden, rest.style],
  };
  return (
    <View {...stopClickPropagation} {...(isBusy && takesPresses)}>
      {facts.os === 'ios' ? (
        <Switch ref={view} trackColor={{true: Orange[600]}} ios_backgroundColor={Gray[50]} {...props} />
      ) : (
        <Switch
          ref={view}
          trackColor={{true: opacity(Orange[600], 0.5), false: Gray[50]}}
          thumbColor={props.value ? Orange[600] : Gray[100]}
          {...(facts.os === 'web' && {activeThumbColor: Orange[600]})}
          {...props}
        />
      )}
      {isBusy && <ActivityIndicator color={Orange[600]} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({disabled: {opacity: 0.5}, hidden: {opacity: 0}});
