import {useRef} from 'react';
import {ActivityIndicator, StyleSheet, Switch, type SwitchProps, View} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {facts} from '@/device/facts';

import {keepPressesInside} from './Backdrop';
import {stopClickPropagation} from './press';
import {Gray, Orange} from './tokens';
import {useMispressGuard} from './useMispressGuard';

type Props = SwitchProps & {
  /** True while the change is being saved: shows a spinner. The switch stays mounted, to keep the keyboard focus. */
  isBusy?: boolean;
};

/** The platform's switch in the app's colours. */
export function CustomSwitch({isBusy = false, onValueChange, ...rest}: Props) {
  const view = useRef<Switch>(null);
  // When `meaning` changes, the switch ignores presses for a moment.
  const meaning = isBusy ? 'busy' : rest.testID;
  const {notePress, isIntended} = useMispressGuard(view, meaning);
  const props: SwitchProps = {
    ...rest,
    onTouchStart: notePress,
    onValueChange: value => (isIntended() && !isBusy ? onValueChange?.(value) : undefined),
    // With custom colours a disabled switch would look enabled.
    style: [rest.disabled && styles.disabled, isBusy && styles.hidden, rest.style],
  };
  return (
    <View {...stopClickPropagation} {...(isBusy && keepPressesInside)}>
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
