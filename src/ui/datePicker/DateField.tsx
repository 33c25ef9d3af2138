/*
 * Draws a label above a framed row with a text and an arrow. It handles no press and formats
 * nothing: the caller passes the finished text, and a new one when the date changes.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '../AppText';
import {Icon} from '../Icon';
import {Frame, Gray, Space} from '../tokens';

type Props = {label: string; text: string; testID?: string};

/** A date that looks like a field. Put it into a button or a `CustomDatePicker`. */
export const DateField = ({label, text, testID}: Props) => (
  <View>
    <AppText color={Gray[550]}>{label}</AppText>
    <View style={styles.box}>
      <AppText fontSize="S16" testID={testID}>
        {text}
      </AppText>
      <Icon name="DownArrow" width={20} height={20} color={Gray[550]} />
    </View>
  </View>
);

/**
 * `minHeight` instead of `height` lets the box grow with larger text.
 */
const styles = StyleSheet.create({
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: Space.S12,
  },
});
