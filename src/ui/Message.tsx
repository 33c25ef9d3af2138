import type {ReactNode} from 'react';
import {StyleSheet, type TextStyle, View} from 'react-native';

import {AppText} from './AppText';
import {Gray, Space} from './tokens';

/** Centred, with no short word alone on the last line. */
const balancedLines = {
  textAlign: 'center',
  textBreakStrategy: 'balanced',
  lineBreakStrategyIOS: 'push-out',
  style: {textWrap: 'balance'} as TextStyle,
} as const;

type Props = {title?: ReactNode; text?: ReactNode};

/** Title and text of a dialog, or of a page with little else to show. */
export const Message = ({title, text}: Props) => (
  <View style={styles.message}>
    {Boolean(title) && (
      <AppText {...balancedLines} fontSize="S18" fontWeight="Bold" role="heading">
        {title}
      </AppText>
    )}
    {Boolean(text) && (
      <AppText {...balancedLines} color={Gray[550]} fontSize={title ? 'S14' : 'S16'}>
        {text}
      </AppText>
    )}
  </View>
);

const styles = StyleSheet.create({message: {gap: Space.S8}});
