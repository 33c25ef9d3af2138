/*
 * Draws one choice of an option as a row with its name, its status and a switch. The row keeps no
 * state: the switch position comes from `outOfStock`, and a press only calls the parent, which has
 * to pass a changed record.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Gray, Orange, Space} from '@/ui/tokens';

export type MenuChoice = MenuOption['values'][number];

/**
 * A status without an entry here gives undefined, and the row then shows no status text.
 */
const statusTexts: Partial<Record<MenuChoice['status'], TextPath>> = {
  AVAILABLE: 'menuOption.status.available',
  SOLD_OUT_TODAY: 'menuOption.status.outOfStock',
  SUSPENDED: 'menu.status.SUSPENDED',
};

type Props = {
  value: MenuChoice;
  /**
   * Takes precedence over `isDisabled`, which is then true as well. If choice A of A and B is
   * being switched, A shows as busy and only B is disabled.
   */
  isBusy: boolean;
  /** Whether a choice of the option is being switched. */
  isDisabled: boolean;
  /** Also called to switch the choice on. */
  onSetOutOfStock: () => void;
};

/** A choice of an option, with its status and its switch. */
export function PropertyValueItem({value: {id, name, status, outOfStock}, isBusy, isDisabled, onSetOutOfStock}: Props) {
  const statusText = statusTexts[status];
  return (
    <View style={styles.row}>
      <AppText style={styles.name}>{name.primary}</AppText>
      <AppText color={outOfStock ? Gray[500] : Orange[600]}>{statusText && t(statusText)}</AppText>
      <CustomSwitch
        accessibilityLabel={name.primary}
        disabled={isDisabled && !isBusy}
        isBusy={isBusy}
        onValueChange={onSetOutOfStock}
        value={!outOfStock}
        testID={`optionList_switch${id}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 48, paddingHorizontal: Space.S16},
  name: {flex: 1},
});
