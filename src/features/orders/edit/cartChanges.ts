import type {Cart, ExtraItem, PlainItem, PromotionItem, StructuredItem} from './cart';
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

/** The fields of an extra item in which staff can type. */
export type ExtraField = 'name' | 'price';

export const emptyExtraItem: ExtraItem = {name: '', price: '', groupName: '', groupStatus: '', note: ''};

/** Reads a price in whole baht. Returns no change if the text doesn't begin with a number. */
function readPrice(text: string): Partial<ExtraItem> {
  if (text === '') return {price: ''};
  const price = Number.parseInt(text, 10);
  return Number.isNaN(price) ? {} : {price};
}

/** Changes an extra item. With the index after the last item, adds a new one. */
export function changeExtraItem(cart: Cart, index: number, field: ExtraField, text: string): Cart {
  const isNewItem = index >= cart.additionalItems.length;
  const items = isNewItem ? [...cart.additionalItems, emptyExtraItem] : cart.additionalItems;
  const change = field === 'name' ? {name: text} : readPrice(text);
  return {...cart, additionalItems: replaceAt(items, index, change)};
}
