/*
 * Shows the "select all" checkbox of one group. It keeps no state: the picker works out `isActive`
 * from its selection, and `onPress` toggles the group there.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useIsBundleMenuGroup} from '@/shared/promotions/bundleNames';
import {CheckBox} from '@/ui/CheckBox';
import {Gray, Space} from '@/ui/tokens';

type Props = {group: MenuGroup; isActive: boolean; onPress: () => void};

/** Selects all items of a group, even those that aren't loaded. */
export function SelectAllMenu({group, isActive, onPress}: Props) {
  // The check goes by the name of the group, whereas each item row checks its own name. A bundle
  // group can't be toggled as a whole.
  const isBundle = useIsBundleMenuGroup();
  return (
    <CheckBox
      active={isActive}
      disable={isBundle(group.name)}
      onActive={onPress}
      style={styles.row}
      text={t('menuOption.selectAll')}
      testID={`selectMultipleMenu_all${group.id}`}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    marginHorizontal: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
});
