/*
 * Validates the quick menu form before it is saved. The price kind that decides which prices are
 * sent also decides which check runs, so only prices that matter for this shop can block saving.
 * An item without a fault comes back as the same object, and the form counts as valid only if that
 * holds for all items and a menu group is chosen. Otherwise the result is a partial form state
 * with messages, ready to be written to the store.
 */
import {t} from '@/i18n/i18n';
import type {Field} from '@/store/formFields';
import type {MenuMultiChannelPrice} from '../../../editor/state/editMenuPage';
import type {EditQuickMenuPage, QuickMenuFormItem} from '../../state/editQuickMenuPage';
import {getPriceKind, toNumber} from './quickMenu';

/** Returns the fields of the form with error messages, or undefined if all input is valid. */
export function findFaults(
  {quickMenuItems, menuGroupIds}: EditQuickMenuPage,
  posEnabled: boolean,
): Partial<EditQuickMenuPage> | undefined {
  const checked = quickMenuItems.map(item => checkItem(item, posEnabled));
  const hasGroup = menuGroupIds.value.length > 0;
  // Compares by identity, so a check that copies an item without a fault would block saving.
  if (hasGroup && checked.every((item, index) => item === quickMenuItems[index])) return undefined;
  const errorMessage = hasGroup ? undefined : t('menu.error_add_groups_required');
  return {quickMenuItems: checked, menuGroupIds: {...menuGroupIds, errorMessage}};
}

/** Returns the item with an error message at each wrong price, or the same item if all are right. */
function checkItem(item: QuickMenuFormItem, posEnabled: boolean): QuickMenuFormItem {
  switch (getPriceKind(posEnabled)) {
    case 'three':
      return checkThreePrices(item);
    case 'channels':
      return checkChannelPrices(item);
    case 'single':
      return checkOnlinePrice(item);
  }
}

function findOnlineFault({value}: Field<string>): string | undefined {
  // The empty string needs its own test because `Number('')` is 0. So "" and "." get the general
  // message, while "0" gets the one about the price.
  if (value === '' || Number.isNaN(Number(value))) return t('error.validation');
  return Number(value) === 0 ? t('addQuickMenu.formError.price') : undefined;
}

/** Checks the prices for delivery and dine-in. Any price for self-pickup is valid, even 0. */
function checkThreePrices(item: QuickMenuFormItem): QuickMenuFormItem {
  const {onlinePrice, offlinePrice, deliveryAvailable, selfPickupAvailable, offlineAvailable} = item;
  const isSold = deliveryAvailable || selfPickupAvailable || offlineAvailable;
  // An item that is sold in no way shows that message at its delivery price, whatever the price
  // is.
  const onlineFault = isSold ? findOnlineFault(onlinePrice) : t('menu.errorSalesChannel');
  // An empty dine-in price is valid, since the delivery price is sent instead. "0" and "." both
  // become 0 and are wrong.
  const isOfflinePriceWrong = offlinePrice.value !== '' && toNumber(offlinePrice.value) === 0;
  if (!onlineFault && !isOfflinePriceWrong) return item;
  return {
    ...item,
    onlinePrice: {...onlinePrice, errorMessage: onlineFault},
    offlinePrice: {...offlinePrice, errorMessage: isOfflinePriceWrong ? t('error.validation') : undefined},
  };
}

function checkOnlinePrice(item: QuickMenuFormItem): QuickMenuFormItem {
  const errorMessage = findOnlineFault(item.onlinePrice);
  return errorMessage ? {...item, onlinePrice: {...item.onlinePrice, errorMessage}} : item;
}

function checkChannelPrices(item: QuickMenuFormItem): QuickMenuFormItem {
  const {multiChannels, customMultiChannels} = item;
  // A channel that is switched off needs no price. For an active one, "", "." and "0" all count as
  // missing.
  const hasNoPrice = ({active, currentPrice}: MenuMultiChannelPrice) => active && toNumber(currentPrice) === 0;
  if (![...multiChannels, ...customMultiChannels].some(hasNoPrice)) return item;
  const mark = (prices: MenuMultiChannelPrice[], errorMessage: string) =>
    prices.map(price => (hasNoPrice(price) ? {...price, errorMessage} : price));
  return {
    ...item,
    multiChannels: mark(multiChannels, t('menu.pleaseEnterPrice')),
    customMultiChannels: mark(customMultiChannels, t('error.validation')),
  };
}
