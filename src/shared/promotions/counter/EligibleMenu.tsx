/*
 * Lists the chosen items of a promotion with the price that the discount leaves, and opens the
 * menu picker to change them. The caller owns the selection: the picker gets only ids, and its
 * answer is turned back into full records before it goes to `onSelectMenu`. With no items there is
 * a button to select some, otherwise a link to edit them; both open the same picker. Prices are
 * worked out on each render, so they follow the discount while staff type it.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {findMenuItemById} from '@/shared/menu/menuLists';
import type {PickerType} from '@/shared/menu/pickerType';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

import {isOfflinePromotion, type PromotionType} from '../kinds';
import {type CounterDiscount, priceAfter, priceBefore} from './discount';

const texts = 'createPromotionStoreFront';

type Props = {
  /** The chosen items. These are full records, since the store may hold the menu of another shop by now. */
  menuItems: LoadedMenuItem[];
  businessId: number;
  promotionType: PromotionType;
  discount: CounterDiscount;
  /** Several items by default. */
  pickerType?: PickerType;
  errorMessage?: string | false;
  /**
   * Gets the whole new selection, which replaces the old one, not just the added items.
   */
  onSelectMenu: (menuItems: LoadedMenuItem[]) => void;
};

/** Lets staff choose the items of a promotion at the counter, and lists their reduced prices. */
export function EligibleMenu({
  menuItems,
  businessId,
  promotionType,
  discount,
  pickerType,
  errorMessage,
  onSelectMenu,
}: Props) {
  // The picker takes a flag, while the list below passes the promotion type itself to
  // `priceBefore`. Both come from the same prop.
  const showOfflinePrice = isOfflinePromotion({promotionType});
  const openPicker = () =>
    navigate('selectMultipleMenu', {
      headerText: t('addMenuToPromotion.selectEligibleItems'),
      businessId,
      menuIds: menuItems.map(({id}) => id),
      pickerType,
      showOfflinePrice,
      // The result keeps the order of `ids`, and a record from the picker wins over the one held
      // here. With ids a and b, where the picker loaded only b, a comes from `menuItems` and b
      // from `loaded`. An id found in neither gives an empty array, which `flatMap` drops.
      onSave: (ids: string[], loaded: LoadedMenuItem[]) => {
        // The picker may not have loaded items that were chosen before.
        onSelectMenu(ids.flatMap(id => findMenuItemById(loaded, id) ?? findMenuItemById(menuItems, id) ?? []));
        return true;
      },
    });
  return (
    <View style={styles.part}>
      <View style={styles.row}>
        <AppText fontSize="S16" fontWeight="Bold" style={styles.name}>
          {t(`${texts}.eligibleItems`)}
        </AppText>
        {menuItems.length > 0 && (
          <TouchableOpacity hitSlop={12} onPress={openPicker} style={styles.edit} testID="eligibleMenu_edit">
            <Icon name="Pencil" color={Orange[600]} width={16} height={16} />
            <AppText color={Orange[600]}>{t(`${texts}.edit`)}</AppText>
          </TouchableOpacity>
        )}
      </View>
      <ErrorText>{errorMessage}</ErrorText>
      {menuItems.map(item => (
        <View key={item.id} style={styles.row} testID={`eligibleMenu_${item.id}`}>
          <AppText style={styles.name}>{item.name.primary}</AppText>
          <AppText>฿{formatNumber(priceAfter(priceBefore(item, promotionType), discount), '0,0')}</AppText>
        </View>
      ))}
      {menuItems.length === 0 && (
        <AppButton
          mode="secondary"
          onPress={openPicker}
          startIcon={<Icon name="Add" color={Orange[600]} width={16} height={16} />}
          testID="eligibleMenu_select"
          text={t(`${texts}.selectMenu`)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  name: {flex: 1},
  edit: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
});
