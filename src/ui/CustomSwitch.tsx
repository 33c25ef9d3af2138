import {StyleSheet, Switch, type SwitchProps} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {facts} from '@/device/facts';

import {Gray, Orange} from './tokens';

/** The platform's switch in the app's colours. */
export function CustomSwitch(props: SwitchProps) {
  if (facts.os === 'ios') return <Switch trackColor={{true: Orange[600]}} ios_backgroundColor={Gray[50]} {...props} />;
  return (
    <Switch
      trackColor={{true: opacity(Orange[600], 0.5), false: Gray[50]}}
      thumbColor={props.value ? Orange[600] : Gray[100]}
      {...(facts.os === 'web' && {activeThumbColor: Orange[600]})}
      {...props}
      // With colours of its own, it would look the same as one that can be turned.
      style={[props.disabled && styles.disabled, props.style]}
    />
  );
}

const styles = StyleSheet.create({disabled: {opacity: 0.5}});
