import {StyleSheet, View} from 'react-native';

import {AppText} from './AppText';
import {TouchableOpacity} from './TouchableOpacity';
import {Column, Gray, Orange, Space} from './tokens';

type Props<Value> = {
  tabs: readonly {value: Value; text: string}[];
  selected?: Value;
  /** Also called for the tab that is selected already. */
  onSelect: (value: Value) => void;
  /** Begins the ids of the tabs: "deal_REPORT". */
  testID: string;
};

/** The pages of a screen, side by side above the one in front. */
export const Tabs = <Value extends string | number>({tabs, selected, onSelect, testID}: Props<Value>) => (
  <View role="tablist" style={styles.row}>
    {tabs.map(({value, text}) => {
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
          <AppText
            fontSize="S16"
            fontWeight={isSelected ? 'Bold' : 'Regular'}
            color={isSelected ? Orange[600] : Gray[550]}
            textAlign="center"
          >
            {text}
          </AppText>
        </TouchableOpacity>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: {...Column.List, flexDirection: 'row', backgroundColor: Gray.white},
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S2,
    borderBottomWidth: 2,
    borderBottomColor: Gray[100],
  },
  selected: {borderBottomColor: Orange[600]},
});
