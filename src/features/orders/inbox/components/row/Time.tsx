/*
 * Shows a time after a small clock icon of the same colour. The caller passes the finished text
 * and colour, so there is no timer here, and the memoized component has just two strings to
 * compare.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {memo} from '@/ui/memo';
import {Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

type Props = {text: string; color: string};

export const Time = memo(({text, color}: Props) => (
  <View style={styles.row}>
    <Icon name="Clock" width={12} height={12} color={color} />
    <AppText
      fontSize={useIsWide() ? 'S24' : 'S18'}
      fontWeight="Medium"
      color={color}
      numberOfLines={1}
      style={styles.text}
    >
      {text}
    </AppText>
  </View>
));

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  // With digits of the same width, the text doesn't move each second.
  text: {fontVariant: ['tabular-nums']},
});
