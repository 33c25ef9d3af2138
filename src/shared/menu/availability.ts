import {t} from '@/i18n/i18n';
import {Gray, Orange} from '@/ui/tokens';

import type {ListedMenuItem} from './menuRecords';

type Item = Pick<ListedMenuItem, 'availableStatus' | 'isOptionSoldOut' | 'deliveryAvailable' | 'selfPickupAvailable'>;

type Shop = {
  /** The flag for required options is on. */
  watchesOptions: boolean;
  /** No customer can order for self-pickup. */
  lacksPickup: boolean;
};

/** What an item's row says of it. `isOn`: customers can order it. */
export function getAvailability(item: Item, {watchesOptions, lacksPickup}: Shop) {
  const status: string = item.availableStatus;
  const isAvailable = status === 'AVAILABLE';
  const isRequiredOptionSoldOut = watchesOptions && item.isOptionSoldOut === true;
  const isOn = isAvailable && !isRequiredOptionSoldOut;
  const isDineInOnly = !item.deliveryAvailable && (lacksPickup || !item.selfPickupAvailable);
  if (isAvailable && isDineInOnly) {
    return {isOn, text: t('menu.status.NOT_DELIVERY'), color: Orange[600]};
  }
  if (isRequiredOptionSoldOut) return {isOn, text: t('menu.status.OPTION_SOLD_OUT'), color: Gray[850]};
  return {isOn, text: t(`menu.status.${status}`, {defaultValue: ''}), color: isOn ? Orange[600] : Gray[850]};
}
