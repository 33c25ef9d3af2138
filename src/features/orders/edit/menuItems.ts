import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {TGenMenuStatus} from '@/services/graphql/enums';
import type {ListedMenuItem, MenuItem, MenuOption} from '@/shared/menu/menuRecords';

import type {PlainItem, StructuredItem} from './cart';

/** True if the item is available now for this customer type. */
export function isOffered(item: ListedMenuItem, customerType: string): boolean {
  if (item.availableStatus !== TGenMenuStatus.Available) return false;
  if (customerType === CUSTOMER_TYPE.PICKUP) return item.selfPickupAvailable;
  return customerType === CUSTOMER_TYPE.DINE_IN ? item.offlineAvailable : item.deliveryAvailable;
}

/** The fields with the prices for customers who pick up the food or eat in the shop. */
const ownPriceFields: Partial<Record<string, 'selfPickupPrice' | 'offlinePrice'>> = {
  [CUSTOMER_TYPE.PICKUP]: 'selfPickupPrice',
  [CUSTOMER_TYPE.DINE_IN]: 'offlinePrice',
};

function getDiscountPrice(customerType: string, {appliedSelfMenuPromotion: promotion}: MenuItem) {
  if (customerType === CUSTOMER_TYPE.DINE_IN) return undefined;
  return customerType === CUSTOMER_TYPE.PICKUP ? promotion?.selfPickup?.discountPrice : promotion?.discountPrice;
}

/**
 * Returns the item with the prices that this customer type pays. Staff tell the customer the total of the edited order,
 * so the editor needs these prices.
 */
export function withPricesFor(customerType: string, item: MenuItem): MenuItem {
  const ownPriceField = ownPriceFields[customerType];
  const price = (ownPriceField && item[ownPriceField]) ?? item.price;
  const discountPrice = getDiscountPrice(customerType, item);
  return {
    ...item,
    price: discountPrice ? {...price, exact: discountPrice} : price,
    properties: item.properties.map(option => ({
      ...option,
      values: option.values.map(value => ({
        ...value,
        additionalPrice: (ownPriceField && value[ownPriceField]) ?? value.additionalPrice,
      })),
    })),
  };
}

/**
 * Converts options of the menu, whose `values` have to be the chosen ones only. Two fields have other names in an
 * order:
 * - `code` becomes `name`.
 * - `name` becomes `displayName`.
 */
export const toOrderOptions = (options: MenuOption[]): StructuredItem['options'] =>
  options.map(({code, name, values}) => ({
    name: code,
    displayName: name.primary,
    values: values.map(value => ({
      name: value.code,
      displayName: value.name.primary,
      unitPrice: value.additionalPrice,
      gid: value.id,
    })),
  }));

/** Placeholders for fields that the server fills in when the order is saved. */
const serverFields = {
  menuItemId: 0,
  originalPrice: 0,
  totalOriginalPrice: 0,
  totalPrice: 0,
  selfMenuPromotionId: 0,
  selfMenuPromotionGid: '',
  groupName: '',
  groupStatus: '',
};

/** Returns the item as a new row of an order, with quantity 1. */
export const toOrderItem = ({id, name, price}: MenuItem): PlainItem => ({
  ...serverFields,
  menuItemGid: id,
  name: name.primary,
  quantity: 1,
  unitPrice: price?.exact ?? 0,
});

/** Like `toOrderItem`, for a dish with options. Its price is in `basePrice`, and no value is chosen yet. */
export const toStructuredOrderItem = ({id, name, price, properties}: MenuItem): StructuredItem => ({
  ...serverFields,
  menuItemGid: id,
  name: name.primary,
  quantity: 1,
  unitPrice: 0,
  basePrice: price?.exact ?? 0,
  options: toOrderOptions(properties.map(option => ({...option, values: []}))),
});
