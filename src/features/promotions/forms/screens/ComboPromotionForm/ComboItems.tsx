/*
 * Renders what the combo form shows in its two sections: a row for each chosen item, and the
 * buttons that add one. The form owns the chosen items and passes the callbacks for removal and
 * for the main item down, while the button for partner items navigates by itself. Both kinds of
 * item end in the same `ComboRow`, and differ in their price text and in when pickup counts.
 */
import {navigate} from '@/base/navigate';
import {currentLocale, t} from '@/i18n/i18n';
import {formatBaht, formatNumber} from '@/i18n/numbers';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {ComboPart, ComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray, Orange} from '@/ui/tokens';

import {ComboRow} from './ComboRow';

export type Partner = NonNullable<ComboPromotionPage['partnerConfig']>;

/**
 * The button only appears while there is no main item, so staff replace an item by removing it
 * first.
 */
export function MainItem({item, onSelect, onRemove}: {item?: MenuItem; onSelect: () => void; onRemove: () => void}) {
  if (!item) {
    return (
      <AppButton
        mode="secondary"
        onPress={onSelect}
        startIcon={<Icon name="Add" color={Orange[600]} />}
        text={t('promotion.selectItem')}
        testID="combo_selectItem"
      />
    );
  }
  // A missing price or a price of 0 leaves the text empty, whereas the text of a partner item
  // keeps its baht sign.
  const price = item.price?.exact;
  return (
    <ComboRow
      item={item}
      onRemove={onRemove}
      priceText={price ? ` ${formatBaht(price)}` : ''}
      sellsPickup={item.selfPickupAvailable}
      testID="combo_item"
    />
  );
}

type PartnerItemProps = {item: ComboPart; index: number; onRemove: () => void; mainItemPickupAvailable: boolean};

/**
 * Pickup needs both items. While no main item is chosen, the form passes false, so no partner item
 * counts as sold for pickup. `index` keeps the test IDs apart if the combo contains the same item
 * twice.
 */
export const PartnerItem = ({item, index, onRemove, mainItemPickupAvailable}: PartnerItemProps) => (
  <ComboRow
    item={item}
    onRemove={onRemove}
    priceText={` ฿ ${formatNumber(item.price?.exact, '0,0')}`}
    sellsPickup={mainItemPickupAvailable && item.selfPickupAvailable}
    testID={`combo_partnerItem${index}`}
  />
);

type AddPartnerItemProps = {
  partner: Partner;
  /** True if the combo has no item of the partner yet. */
  isFirst: boolean;
  /** True if the shop's menu has items of the partner. */
  hasPartnerItems: boolean;
};

/**
 * Lets staff add an item of the partner to the combo. If the shop's menu has no items of the partner yet, the button
 * opens the partner's quick menus.
 */
export function AddPartnerItem({partner, isFirst, hasPartnerItems}: AddPartnerItemProps) {
  const openPicker = () => navigate('selectPartnerMenu');
  if (!isFirst) {
    return (
      <AppButton
        mode="flat"
        onPress={openPicker}
        startIcon={<Icon name="Add" color={Gray[550]} />}
        text={t('promotion.addItem')}
        testID="combo_addPartnerItem"
      />
    );
  }
  // Only the first partner item can lead here: once the combo has one, the branch above opens the
  // picker, whatever `hasPartnerItems` says.
  const openQuickMenus = () => navigate('addQuickMenu', {popTo: 'comboPromotionForm'});
  const value = partner.keywordItem?.[currentLocale()];
  return (
    <AppButton
      mode="secondary"
      onPress={hasPartnerItems ? openPicker : openQuickMenus}
      startIcon={<Icon name="Add" color={Orange[600]} />}
      text={t(hasPartnerItems ? 'promotion.selectPartnerItem' : 'promotion.addPartnerItem', {value})}
      testID="combo_addPartnerItem"
    />
  );
}
