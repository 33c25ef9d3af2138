/*
 * Draws a row of equally wide tabs and reports a press to the parent. It holds no selection
 * itself: the highlight follows `selected`, so a tab lights up once the parent passes the new
 * value back.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

/**
 * `value` identifies a tab and must be unique within `tabs`, since it is also the React key and
 * the end of the test id.
 */
type Props<Value> = {
  tabs: {value: Value; text: string}[];
  selected: Value;
  onSelect: (value: Value) => void;
  /** Begins the ids of the tabs: "deal_REPORT". */
  testID: string;
};

/**
 * Values are limited to strings and numbers because they are compared with `===` and put into the
 * test id. `testID` "dealReport" with the value "redeemed" gives "dealReport_redeemed".
 */
export const TabBar = <Value extends string | number>({tabs, selected, onSelect, testID}: Props<Value>) => (
  <View role="tablist" style={styles.bar}>
    {tabs.map(({value, text}) => {
      // If `selected` matches no value, no tab is highlighted.
      const isSelected = value === selected;
      return (
        <TouchableOpacity
          key={value}
          accessibilityRole="tab"
          aria-selected={isSelected}
          onPress={() => onSelect(value)}
          style={[styles.tab, isSelected && styles.selected]}
          testID={`${testID}_${value}`}
        >
          <AppText fontWeight={isSelected ? 'Bold' : 'Regular'} textAlign="center">
            {text}
          </AppText>
        </TouchableOpacity>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', backgroundColor: Gray.white},
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S2,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
  },
  selected: {borderBottomWidth: 2, borderBottomColor: Orange[600]},
});
