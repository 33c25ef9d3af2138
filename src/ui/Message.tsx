import type {ReactNode} from 'react';
import {StyleSheet, type TextStyle, View} from 'react-native';

import {AppText} from './AppText';
import {Gray, Space} from './tokens';

/** Lines of about the same length: no short word is left over for the last one. */
const even = {
  textAlign: 'center',
  textBreakStrategy: 'balanced',
  lineBreakStrategyIOS: 'push-out',
  style: {textWrap: 'balance'} as TextStyle,
} as const;

type Props = {title?: ReactNode; text?: ReactNode};

/** What a dialog says, or a page that has little else to show: what it is about, and a sentence or two. */
export const Message = ({title, text}: Props) => (
  <View style={styles.message}>
    {Boolean(title) && (
      <AppText {...even} fontSize="S18" fontWeight="Bold" role="heading">
        {title}
      </AppText>
    )}
    {Boolean(text) && (
      <AppText {...even} color={Gray[550]} fontSize={title ? 'S14' : 'S16'}>
        {text}
      </AppText>
    )}
  </View>
);

const styles = StyleSheet.create({message: {gap: Space.S8}});
