import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {SoldOutSelection} from '../../state/outOfStockPage';

// What staff have ticked as sold out. Each function returns only the changed fields.

type Selection = SoldOutSelection;
type Change = Partial<Selection>;

const toggled = (ids: string[], id: string) => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id]);

export const selectItem = ({selected}: Selection, id: string): Change => ({selected: toggled(selected, id)});

type ItemWithOptions = Pick<OrderDetail['structuredOrderItems'][number], 'menuItemGid' | 'options'>;

/**
 * Ticks or unticks a choice of an item. If as many choices are ticked as the item has options, these are usually all
 * its choices: the press unticks one of them, and the item loses its tick, too.
 */
export function selectChoice(selection: Selection, id: string, {menuItemGid, options}: ItemWithOptions): Change {
  const {selected, choiceSelected} = selection;
  const tickedChoices = options.flatMap(({values}) => values).filter(({gid}) => gid && choiceSelected.includes(gid));
  const hasTickPerOption = tickedChoices.length === options.length;
  const change = {choiceSelected: toggled(choiceSelected, id)};
  const mustUntickItem = hasTickPerOption && selected.includes(menuItemGid ?? '');
  return mustUntickItem ? {...change, selected: selected.filter(other => other !== menuItemGid)} : change;
}

export const selectPromotionItem = ({promotionIdSelected}: Selection, id: string): Change => ({
  promotionIdSelected: toggled(promotionIdSelected, id),
});

export function selectPromotionOption(
  {promotionOptionSelected}: Selection,
  promotionId: string,
  choiceId: string,
): Change {
  const entry = promotionOptionSelected.find(other => other.promotionId === promotionId);
  const changed = {promotionId, choiceIds: toggled(entry?.choiceIds ?? [], choiceId)};
  const entries = entry
    ? promotionOptionSelected.map(other => (other === entry ? changed : other))
    : [...promotionOptionSelected, changed];
  return {promotionOptionSelected: entries.filter(({choiceIds}) => choiceIds.length > 0)};
}

export const countSelected = ({
  selected,
  choiceSelected,
  promotionIdSelected,
  promotionOptionSelected,
}: Selection): number =>
  selected.length +
  choiceSelected.length +
  promotionIdSelected.length +
  promotionOptionSelected.flatMap(({choiceIds}) => choiceIds).length;
