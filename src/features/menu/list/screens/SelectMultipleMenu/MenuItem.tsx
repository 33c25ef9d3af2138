/*
 * Shows one row of the menu picker with a radio button or checkbox, the name and the price. The
 * row keeps no selection: `isActive` comes from the picker, and a press goes back through
 * `onPress`. The item itself is read from the store by its id.
 */
import {StyleSheet} from 'react-native';

import {formatAmount} from '@/i18n/numbers';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {useIsBundleMenuItem} from '@/shared/promotions/bundleNames';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CheckBoxIcon} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {id: string; isActive: boolean; isRadio: boolean; onPress: () => void; showOfflinePrice: boolean};

/** An item that staff can select. Bundles and items that the platform has locked can't be selected. */
export function MenuItem({id, isActive, isRadio, onPress, showOfflinePrice}: Props) {
  const item = useAppSelector(({menu}) => findMenuItemById(menu.value.items, id));
  const isBundle = useIsBundleMenuItem();
  // The store may no longer hold the item, for example after another screen has cleared the menu.
  if (!item) return null;

  const {name, price, offlinePrice, forbidOmxChange} = item;
  // A locked item that is already selected still shows as active, but a press can't change that.
  const isLocked = Boolean(forbidOmxChange) || Boolean(isBundle(name));
  // `||` also skips a price of 0. With `showOfflinePrice`, an offline price of 0 and a price of 50
  // show 50. If both are missing, the row shows 0.
  const shownPrice = (showOfflinePrice && offlinePrice?.exact) || price?.exact || 0;
  const color = isLocked ? Gray[250] : Gray[850];
  return (
    <TouchableOpacity
      accessibilityRole={isRadio ? 'radio' : 'checkbox'}
      aria-checked={isActive}
      activeOpacity={1}
      disabled={isLocked}
      onPress={onPress}
      style={styles.row}
      testID={`selectMultipleMenu_item${id}`}
    >
      {isRadio ? (
        <Icon name={isActive ? 'RadioActive' : 'RadioInactive'} color={isActive ? Orange[600] : Gray[300]} />
      ) : (
        <CheckBoxIcon isActive={isActive} disable={isLocked} />
      )}
      <AppText color={color} style={styles.name}>
        {name.primary}
      </AppText>
      <AppText color={color}>฿{formatAmount(shownPrice)}</AppText>
    </TouchableOpacity>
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
  name: {flex: 1},
});
