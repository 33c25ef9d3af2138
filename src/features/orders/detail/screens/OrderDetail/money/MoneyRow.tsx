import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  label: ReactNode;
  value: string;
  /** A part of the row above. */
  isDetail?: boolean;
  testID?: string;
};

/** A label with an amount, aligned with the columns of the dishes above. */
export const MoneyRow = ({label, value, isDetail, testID}: Props) => {
  const text = isDetail
    ? ({fontSize: 'S14', color: Gray[550]} as const)
    : ({fontSize: 'S16', color: Gray[700]} as const);
  return (
    <View style={[styles.row, isDetail && styles.detail]}>
      <View style={styles.label}>{typeof label === 'string' ? <AppText {...text}>{label}</AppText> : label}</View>
      <AppText {...text} textAlign="right" style={styles.value} testID={testID}>
        {value}
      </AppText>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: Space.S8,
    // Where the names of the dishes begin.
    paddingLeft: 56,
    paddingRight: Space.S16,
    paddingVertical: Space.S4,
  },
  detail: {paddingLeft: 72, paddingVertical: 0},
  // Keeps the label on one line beside a long value.
  label: {flexGrow: 1, flexShrink: 1, minWidth: '45%'},
  value: {flexShrink: 1},
});
