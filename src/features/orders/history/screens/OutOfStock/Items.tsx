/*
 * Lists what was ordered and lets staff tick what is sold out. The ticks live in the store and not
 * in the rows: a press passes the current selection to a function from `selection`, which returns
 * the changed fields, and `change` dispatches them. The form around these lists reads the same
 * state to count and save the ticks.
 */
import {Fragment} from 'react';
import {StyleSheet} from 'react-native';

import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';
import {actionsOutOfStockPage} from '../../state/outOfStockPage';
import {Row} from './Row';
import {selectChoice, selectItem, selectPromotionItem, selectPromotionOption} from './selection';

/**
 * The handlers calculate from the selection of the latest render. `as const` makes the result a
 * pair, so both parts keep their own type.
 */
const useSelection = () => {
  const dispatch = useAppDispatch();
  const selection = useAppSelector(state => state.ui.outOfStockPage);
  const change = (changes: Partial<typeof selection>) => dispatch(actionsOutOfStockPage.setOutOfStockPage(changes));
  return [selection, change] as const;
};

type Item = Pick<OrderDetail['items'][number], 'name' | 'totalPrice' | 'menuItemGid'>;

/**
 * Ticks are stored by `menuItemGid`. If a dish appears in two rows, both are ticked together and
 * count once. A dish without this id ignores presses.
 */
function ItemRow({item: {name, totalPrice, menuItemGid}, testID}: {item: Item; testID: string}) {
  const [selection, change] = useSelection();
  return (
    <Row
      name={name}
      price={totalPrice}
      isActive={selection.selected.includes(menuItemGid ?? '')}
      onPress={() => menuItemGid && change(selectItem(selection, menuItemGid))}
      testID={testID}
    />
  );
}

/** The ordered dishes. `structuredOrderItems` are the dishes with options. */
export function Items({order: {items, structuredOrderItems}}: {order: OrderDetail}) {
  // The index in the keys keeps them unique when a dish appears twice. `selectChoice` also gets
  // the dish, because it may remove the dish's tick: with two options, two ticked choices and a
  // ticked dish, pressing a ticked choice leaves one choice and unticks the dish.
  const [selection, change] = useSelection();
  return (
    <>
      {items.map((item, index) => (
        <ItemRow key={`${index} ${item.menuItemGid}`} item={item} testID={`outOfStock_item${index}`} />
      ))}
      {structuredOrderItems.map((item, index) => (
        <Fragment key={`${index} ${item.menuItemGid}`}>
          <ItemRow item={item} testID={`outOfStock_structuredItem${index}`} />
          {item.options
            .flatMap(({values}) => values)
            .map(({gid, displayName, name: code}) => (
              <Row
                key={gid ?? code}
                name={displayName ?? code}
                isActive={selection.choiceSelected.includes(gid ?? '')}
                onPress={() => gid && change(selectChoice(selection, gid, item))}
                testID={`outOfStock_choice${gid}`}
              />
            ))}
        </Fragment>
      ))}
    </>
  );
}

/**
 * Ticking a promotion doesn't touch its choices, nor the other way round.
 */
export function PromotionItems({order: {promotionItems}}: {order: OrderDetail}) {
  const [selection, change] = useSelection();
  // Choices are stored per promotion, so the same choice id can be ticked in one promotion and not
  // in another. With `{promotionId: '7', choiceIds: ['a']}`, choice `a` is ticked for 7 but not
  // for 8.
  const isTicked = (promotionId: string, choiceId: string) =>
    selection.promotionOptionSelected.some(
      entry => entry.promotionId === promotionId && entry.choiceIds.includes(choiceId),
    );
  return promotionItems.map(({promotionId, name, totalPrice, options}, index) => {
    // The selection stores promotion ids as strings and compares them strictly, so a number would
    // never match.
    const id = String(promotionId);
    return (
      <Fragment key={`${index} ${id}`}>
        <Row
          name={name}
          price={totalPrice}
          isActive={selection.promotionIdSelected.includes(id)}
          onPress={() => change(selectPromotionItem(selection, id))}
          testID={`outOfStock_promotionItem${index}`}
        />
        {options.map(option => (
          <Fragment key={option.id}>
            <AppText color={Gray[550]} style={styles.option}>
              {option.name}
            </AppText>
            {option.values.map(value => (
              <Row
                key={value.id}
                name={value.name}
                isActive={isTicked(id, value.id)}
                onPress={() => change(selectPromotionOption(selection, id, value.id))}
              />
            ))}
          </Fragment>
        ))}
      </Fragment>
    );
  });
}

/**
 * The same indent as the choice rows in `Row`, so the name of an option lines up with its choices.
 */
const styles = StyleSheet.create({option: {paddingLeft: Space.S24}});
