import type {AdditionalItem, Cart, PlainItem, PromotionItem, StructuredItem} from './cart';
import {mergeDuplicateItem, mergeDuplicateStructuredItem} from './mergeDuplicates';

// Each function that changes a cart returns a new one.

/** The lists whose items have a quantity. */
export type CountedList = 'items' | 'structuredOrderItems' | 'promotionItems';

const replaceAt = <Item>(items: Item[], index: number, changes: Partial<Item>) =>
  items.map((item, position) => (position === index ? {...item, ...changes} : item));

export const changeQuantity = (cart: Cart, list: CountedList, index: number, quantity: number): Cart => ({
  ...cart,
  [list]: replaceAt<{quantity: number}>(cart[list], index, {quantity}),
});

export const removeItem = (cart: Cart, list: keyof Cart, index: number): Cart => ({
  ...cart,
  [list]: cart[list].filter((_, position) => position !== index),
});

export const addItem = (cart: Cart, item: PlainItem): Cart => ({...cart, items: mergeDuplicateItem(cart.items, item)});

export const addStructuredItem = (cart: Cart, item: StructuredItem): Cart => ({
  ...cart,
  structuredOrderItems: mergeDuplicateStructuredItem(cart.structuredOrderItems, item),
});

export const changeOptions = (cart: Cart, index: number, options: StructuredItem['options']): Cart => ({
  ...cart,
  structuredOrderItems: replaceAt(cart.structuredOrderItems, index, {options}),
});

export const changePromotionOptions = (cart: Cart, index: number, options: PromotionItem['options']): Cart => ({
  ...cart,
  promotionItems: replaceAt(cart.promotionItems, index, {options}),
});

/** The fields of an additional item in which staff can type. */
export type AdditionalItemField = 'name' | 'price';

export const emptyAdditionalItem: AdditionalItem = {name: '', price: '', groupName: '', groupStatus: '', note: ''};

/** Reads a price in whole baht. Returns no change if the text doesn't begin with a number. */
function readPrice(text: string): Partial<AdditionalItem> {
  if (text === '') return {price: ''};
  const price = Number.parseInt(text, 10);
  return Number.isNaN(price) ? {} : {price};
}

/** Changes an additional item. With the index after the last item, adds a new one. */
export function changeAdditionalItem(cart: Cart, index: number, field: AdditionalItemField, text: string): Cart {
  const isNewItem = index >= cart.additionalItems.length;
  const items = isNewItem ? [...cart.additionalItems, emptyAdditionalItem] : cart.additionalItems;
  const change = field === 'name' ? {name: text} : readPrice(text);
  return {...cart, additionalItems: replaceAt(items, index, change)};
}
