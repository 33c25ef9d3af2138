import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {TGenMenuStatus} from '@/services/graphql/enums';
import type {ListedMenuItem, MenuItem, MenuOption} from '@/shared/menu/menuRecords';

import type {PlainItem, StructuredItem} from './cart';

/** Whether customers who order this way can have the item now. */
export function isOffered(item: ListedMenuItem, customerType: string): boolean {
  if (item.availableStatus !== TGenMenuStatus.Available) return false;
  if (customerType === CUSTOMER_TYPE.PICKUP) return item.selfPickupAvailable;
  return customerType === CUSTOMER_TYPE.DINE_IN ? item.offlineAvailable : item.deliveryAvailable;
}

/** With the prices of customers who order this way, which its row in the menu shows: staff tell them the sum. */
export function pricedFor(item: MenuItem, customerType: string): MenuItem {
  const isFetched = customerType === CUSTOMER_TYPE.PICKUP;
  const isAtTable = customerType === CUSTOMER_TYPE.DINE_IN;
  const own = isFetched ? 'selfPickupPrice' : isAtTable ? 'offlinePrice' : undefined;
  const discount = item.appliedSelfMenuPromotion;
  const discountPrice = isFetched ? discount?.selfPickup?.discountPrice : discount?.discountPrice;
  const price = (own && item[own]) ?? item.price;
  return {
    ...item,
    price: discountPrice && !isAtTable ? {...price, exact: discountPrice} : price,
    properties: item.properties.map(option => ({
      ...option,
      values: option.values.map(value => ({...value, additionalPrice: (own && value[own]) ?? value.additionalPrice})),
    })),
  };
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
export const orderItem = ({id, name, price}: MenuItem): PlainItem => ({
  ...unknown,
  menuItemGid: id,
  name: name.primary,
  quantity: 1,
  unitPrice: price?.exact ?? 0,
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
