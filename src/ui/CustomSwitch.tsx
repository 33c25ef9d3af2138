import {Switch, type SwitchProps} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {facts} from '@/device/facts';

import {Gray, Orange} from './tokens';

/** The platform's switch in the app's colours. */
export function CustomSwitch(props: SwitchProps) {
  const colors: SwitchProps =
    facts.os === 'ios'
      ? {trackColor: {true: Orange[600]}, ios_backgroundColor: Gray[50]}
      : {
          trackColor: {true: opacity(Orange[600], 0.5), false: Gray[50]},
          thumbColor: props.value ? Orange[600] : Gray[100],
        };
  return <Switch {...colors} {...(facts.os === 'web' && {activeThumbColor: Orange[600]})} {...props} />;
}
