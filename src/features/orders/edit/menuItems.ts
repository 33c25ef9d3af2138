import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {TGenMenuStatus} from '@/services/graphql/enums';
import type {ListedMenuItem, MenuItem, MenuOption} from '@/shared/menu/menuRecords';

import type {PlainItem, StructuredItem} from './cart';

/** Whether customers who order this way can have the item now. */
export function isOffered(item: ListedMenuItem, customerType: string): boolean {
  if (item.availableStatus !== TGenMenuStatus.Available) return false;
  if (customerType === CUSTOMER_TYPE.DELIVERY) return item.deliveryAvailable;
  if (customerType === CUSTOMER_TYPE.PICKUP) return item.selfPickupAvailable;
  return customerType === CUSTOMER_TYPE.DINE_IN && item.offlineAvailable;
}

/** From options of the menu that have what was chosen as their values. */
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

/** What the server works out when the order is saved. */
const unknown = {
  menuItemId: 0,
  originalPrice: 0,
  totalOriginalPrice: 0,
  totalPrice: 0,
  selfMenuPromotionId: 0,
  selfMenuPromotionGid: '',
  groupName: '',
  groupStatus: '',
};

/** One of it, as an item of an order. */
export const orderItem = ({id, name, price, appliedSelfMenuPromotion}: MenuItem): PlainItem => ({
  ...unknown,
  menuItemGid: id,
  name: name.primary,
  quantity: 1,
  unitPrice: appliedSelfMenuPromotion?.discountPrice || (price?.exact ?? 0),
});

export const orderStructuredItem = ({id, name, price, properties}: MenuItem): StructuredItem => ({
  ...unknown,
  menuItemGid: id,
  name: name.primary,
  quantity: 1,
  unitPrice: 0,
  basePrice: price?.exact ?? 0,
  options: toOrderOptions(properties.map(option => ({...option, values: []}))),
});
