/*
 * Draws one touchable for each entry of `tabs` and marks the one whose value equals `selected`. It
 * keeps no state: a press only reports the value, and the mark moves when the caller passes a new
 * `selected`.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from './AppText';
import {TouchableOpacity} from './TouchableOpacity';
import {Column, Gray, Orange, Space} from './tokens';

type Props<Value> = {
  /**
   * Values must be unique, since each one serves as the React key and as the end of the test id.
   */
  tabs: readonly {value: Value; text: string}[];
  /**
   * If it is left out or matches no entry, no tab is marked.
   */
  selected?: Value;
  /** Also called if the tab is already selected. */
  onSelect: (value: Value) => void;
  /** Prefix of the test ids, such as "deal_REPORT". */
  testID: string;
};

/** A row of tabs that switch between the pages of a screen. */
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

/**
 * Each tab has the 2 point border, and selecting one changes only its colour, so the text doesn't
 * jump.
 */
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
