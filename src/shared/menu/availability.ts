import {t} from '@/i18n/i18n';
import {Gray, Orange} from '@/ui/tokens';

import type {ListedMenuItem} from './menuRecords';

type Item = Pick<ListedMenuItem, 'availableStatus' | 'isOptionSoldOut' | 'deliveryAvailable' | 'selfPickupAvailable'>;

type Shop = {
  /** A feature flag: items count as sold out if a required option is sold out. */
  checksRequiredOptions: boolean;
  /** The shop doesn't sell for self-pickup. False while this is unknown. */
  lacksPickup: boolean;
};

/** Returns the status text of an item, its color, and the position of its switch (`isOn`). */
export function getAvailability(item: Item, {checksRequiredOptions, lacksPickup}: Shop) {
  const status: string = item.availableStatus;
  const isAvailable = status === 'AVAILABLE';
  const isRequiredOptionSoldOut = checksRequiredOptions && item.isOptionSoldOut === true;
  const isOn = isAvailable && !isRequiredOptionSoldOut;

  const isSoldForPickup = item.selfPickupAvailable && !lacksPickup;
  const isDineInOnly = !item.deliveryAvailable && !isSoldForPickup;
  if (isAvailable && isDineInOnly) return {isOn, text: t('menu.status.NOT_DELIVERY'), color: Orange[600]};
  if (isRequiredOptionSoldOut) return {isOn, text: t('menu.status.OPTION_SOLD_OUT'), color: Gray[850]};
  return {isOn, text: t(`menu.status.${status}`, {defaultValue: ''}), color: isOn ? Orange[600] : Gray[850]};
}
