/*
 * Draws one menu group as a foldable header with its item rows below, for choosing items by
 * checkbox or by radio button. The selection isn't kept here: `chosen` and `isOpen` come in as
 * props and presses go out through the callbacks, so nothing looks different until the parent
 * passes new props. The group holds only ids; the items behind them are looked up in the menu
 * state, once for each row and once more to find out if the group has a locked item.
 */
import {StyleSheet, View} from 'react-native';

import {formatPrice} from '@/shared/menu/formatPrice';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {PickerType} from '@/shared/menu/pickerType';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CheckBox, CheckBoxIcon} from '@/ui/CheckBox';
import {FoldHeader} from '@/ui/FoldHeader';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  group: MenuGroup;
  /**
   * May also hold ids from other groups. They don't disturb the count in the header, which runs
   * over the ids of this group.
   */
  chosen: string[];
  isOpen: boolean;
  pickerType: PickerType;
  showOfflinePrice: boolean;
  onToggleGroup: () => void;
  onToggleAllItems: () => void;
  onToggleItem: (id: string) => void;
};

type ItemProps = Pick<Props, 'pickerType' | 'showOfflinePrice'> & {
  id: string;
  isActive: boolean;
  onPress: () => void;
};

/**
 * The offline price counts only if `showOfflinePrice` is set and the price isn't 0, because `||`
 * skips a zero. An offline price of 100 beside a price of 120 shows 100, an offline price of 0
 * shows 120, and an item without prices shows 0.
 */
function ItemRow({id, isActive, pickerType, showOfflinePrice, onPress}: ItemProps) {
  const item = useAppSelector(({menu}) => findMenuItemById(menu.value.items, id));
  // An id without an item in the menu state draws no row, but the header still counts it among
  // `menuGids`.
  if (!item) return null;
  const isLocked = Boolean(item.forbidOmxChange);
  const isRadio = pickerType === PickerType.Radio;
  return (
    <TouchableOpacity
      accessibilityRole={isRadio ? 'radio' : 'checkbox'}
      aria-checked={isActive}
      disabled={isLocked}
      onPress={onPress}
      style={[styles.row, styles.item]}
      testID={`addMenuToPromotion_item${id}`}
    >
      {isRadio ? (
        <Icon name={isActive ? 'RadioActive' : 'RadioInactive'} color={isActive ? Orange[600] : Gray[300]} />
      ) : (
        <CheckBoxIcon disable={isLocked} isActive={isActive} />
      )}
      <AppText style={styles.name}>{item.name.primary}</AppText>
      <AppText>{formatPrice((showOfflinePrice && item.offlinePrice?.exact) || item.price?.exact || 0)}</AppText>
    </TouchableOpacity>
  );
}

/** A menu group with a checkbox for all its items. */
export function GroupRows({group, chosen, isOpen, onToggleGroup, onToggleAllItems, onToggleItem, ...rowProps}: Props) {
  const {id, menuGids, name} = group;
  // One locked item disables the checkbox of the whole group, while the unlocked rows can still be
  // pressed one by one.
  const hasLockedItem = useAppSelector(({menu}) =>
    menuGids.some(itemId => findMenuItemById(menu.value.items, itemId)?.forbidOmxChange),
  );
  // With 2 of 3 items chosen the box is active and, as 2 < 3, gets `isSubtract`. With 3 of 3 it is
  // active without it, and with none it is inactive.
  const chosenCount = menuGids.filter(itemId => chosen.includes(itemId)).length;
  const areSomeMissing = chosenCount < menuGids.length;
  return (
    <View>
      <FoldHeader isOpen={isOpen} onPress={onToggleGroup} testID={`addMenuToPromotion_group${id}`}>
        {rowProps.pickerType === PickerType.Checkbox && (
          <CheckBox
            accessibilityLabel={name.primary}
            active={chosenCount > 0}
            disable={hasLockedItem}
            isSubtract={areSomeMissing}
            onActive={onToggleAllItems}
            testID={`addMenuToPromotion_all${id}`}
          />
        )}
        <AppText fontWeight="Bold" style={styles.name}>
          {name.primary}
        </AppText>
      </FoldHeader>
      {isOpen &&
        menuGids.map(itemId => (
          <ItemRow
            key={itemId}
            {...rowProps}
            id={itemId}
            isActive={chosen.includes(itemId)}
            onPress={() => onToggleItem(itemId)}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 48,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
  },
  item: {paddingLeft: Space.S32},
  name: {flex: 1},
});
