import type {PromotionMenuItem} from '@/features/orders/order/state/disableOrderItemConfirmation';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {RootState} from '@/store/types';

type Confirmation = RootState['disableOrderItemConfirmation'];
type PromotionItem = OrderDetail['promotionItems'][number];
type StructuredItem = OrderDetail['structuredOrderItems'][number];

const includesAny = (list: string[], ids: unknown[]) => ids.some(id => id && list.includes(String(id)));

/** Returns the items that may be sold out: those that an edit has removed or reduced, or all of a cancelled order. */
export function getSoldOutCandidates(confirmation: Confirmation) {
  const {items = [], structuredOrderItems = [], promotionItems = []} = confirmation.order ?? {};
  const {outOfStockItemIds, outOfStockStructuredItemIds, outOfStockPromotionItemIds} = confirmation;
  const removedIds = [...outOfStockItemIds, ...outOfStockStructuredItemIds, ...outOfStockPromotionItemIds];
  if (removedIds.length === 0) return {items, structuredOrderItems, promotionItems};
  return {
    items: items.filter(({menuItemGid}) => includesAny(outOfStockItemIds, [menuItemGid])),
    structuredOrderItems: structuredOrderItems.filter(({menuItemGid, options}) => {
      const choiceIds = options.flatMap(({values}) => values.map(({gid}) => gid));
      return includesAny(outOfStockStructuredItemIds, [menuItemGid, ...choiceIds]);
    }),
    promotionItems: promotionItems.filter(({promotionId, options}) => {
      const choiceIds = options.flatMap(({values}) => values.map(({id}) => id));
      return includesAny(outOfStockPromotionItemIds, [promotionId, ...choiceIds]);
    }),
  };
}

/** Returns the record of an ordered item, with only the choices that the customer has ordered. */
export function withOrderedChoices(record: MenuItem, {options}: StructuredItem): MenuItem {
  const properties = record.properties.map(property => {
    const ordered = options.find(({displayName}) => displayName === property.name.primary)?.values ?? [];
    const values = property.values.filter(({gid, name}) =>
      ordered.some(value => value.name === name.primary || value.gid === gid),
    );
    return {...property, values};
  });
  return {...record, properties};
}

/** Returns the entry of an ordered promotion. It counts as available, since the customer could order it. */
export function toPromotionEntry({promotionId, name, options}: PromotionItem, publicId: string): PromotionMenuItem {
  return {
    id: String(promotionId),
    promotionStatus: 'AVAILABLE',
    name: {primary: name, thai: name, english: name},
    businessPublicId: publicId,
    image: null,
    options: options.map(option => ({
      id: option.id,
      name: option.name,
      values: option.values.map(({id, name: choice, additionalPrice}) => ({
        id,
        name: choice,
        additionalPrice,
        status: 'AVAILABLE',
      })),
    })),
  };
}
