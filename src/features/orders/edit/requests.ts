import type {EditOrderSummaryInput, UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';

import type {Cart, PlainItem, PromotionItem} from './cart';

type Item = Pick<PlainItem, 'name' | 'quantity' | 'memo' | 'memoOriginal' | 'memoTranslated'>;

const mapQuantityAndMemo = ({quantity, memo, memoOriginal, memoTranslated}: Item) => ({
  quantity,
  memo: memo ?? undefined,
  memoOriginal: memoOriginal ?? undefined,
  memoTranslated: memoTranslated ?? undefined,
});

const mapItem = (item: Item) => ({name: item.name, ...mapQuantityAndMemo(item)});

const mapPromotionItem = (item: PromotionItem) => ({
  ...mapQuantityAndMemo(item),
  promotionId: item.promotionId,
  usageId: item.usageId ?? undefined,
  options: item.options.map(({id, name, values}) => ({
    id,
    name,
    values: values.map(value => ({id: value.id, name: value.name, additionalPrice: value.additionalPrice ?? 0})),
  })),
});

/** Returns the request for the summary of an edit: what the edit does to prices and discounts. */
export const mapSummaryRequest = (orderId: number, cart: Cart, isTestMode: boolean): EditOrderSummaryInput => ({
  orderId,
  items: cart.items.map(item => ({...mapItem(item), menuItemGid: item.menuItemGid})),
  structuredOrderItems: cart.structuredOrderItems.map(item => ({
    ...mapItem(item),
    menuItemGid: item.menuItemGid,
    options: item.options.map(({name, values}) => ({
      key: name,
      values: values.map(value => ({key: value.name, additionalPrice: value.unitPrice})),
    })),
  })),
  additionalItems: cart.additionalItems.map(({name, price}) => ({name, unitPrice: Number(price)})),
  promotionItems: cart.promotionItems.map(item => ({
    name: item.name,
    ...mapPromotionItem(item),
    unitPrice: item.unitPrice,
  })),
  isTestMode,
});

/** Returns the cart as a request, for comparisons. The order's id doesn't matter. */
const getContentKey = (cart: Cart) => JSON.stringify(mapSummaryRequest(0, cart, false));

/** Like `isSameCart`, but ignores the fields that only the server fills in. */
export const hasSameContent = (one: Cart, other: Cart) => getContentKey(one) === getContentKey(other);

/**
 * Returns the request that saves an edit. It has no prices of dishes, since the server knows them. The server finds
 * promotions by id, and other dishes by name.
 */
export const mapEditOrderRequest = (id: number, cart: Cart): UpdateFoodOrderItemInput => ({
  id,
  promotionItems: cart.promotionItems.map(mapPromotionItem),
  additionalItems: cart.additionalItems.filter(({name}) => name).map(({name, price}) => ({name, price: Number(price)})),
  items: cart.items.map(mapItem),
  structuredOrderItems: cart.structuredOrderItems.map(item => ({
    ...mapItem(item),
    options: item.options.map(({name, values}) => ({key: name, values: values.map(value => ({key: value.name}))})),
  })),
});
