import {ItemMemo} from '@/features/orders/order/components/ItemMemo';
import {ItemOptions} from '@/features/orders/order/components/ItemOptions';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getPromotionItemMemo} from '@/shared/printing/printRows';
import {useOpenOrder} from '../../../useOpenOrder';
import {ItemRow} from './ItemRow';

type FoodItem = OrderDetail['items'][number];
export type StructuredItem = OrderDetail['structuredOrderItems'][number];

export const Memo = ({item}: {item: Pick<FoodItem, 'memo' | 'memoOriginal' | 'memoTranslated'>}) => (
  <ItemMemo memo={item.memo} original={item.memoOriginal} translated={item.memoTranslated} />
);

export const StructuredOptions = ({options}: Pick<StructuredItem, 'options'>) => (
  <ItemOptions
    groups={options.map(({displayName, values}) => ({
      name: displayName,
      values: values.map(value => value.displayName),
    }))}
  />
);

// An order may have the same dish twice, so the keys below need the index.

/** The dishes without options. */
export const OrderFoodList = ({orderItems = []}: {orderItems?: FoodItem[]}) =>
  orderItems.map((item, index) => (
    <ItemRow key={`${index} ${item.name}`} item={item}>
      <Memo item={item} />
    </ItemRow>
  ));

/** The dishes with options. */
export const OrderStructureList = ({structuredOrderItems = []}: {structuredOrderItems?: StructuredItem[]}) =>
  structuredOrderItems.map((item, index) => (
    <ItemRow key={`${index} ${item.name}`} item={item}>
      <StructuredOptions options={item.options} />
      <Memo item={item} />
    </ItemRow>
  ));

/** The items of promotions. In their memos, the customer's words come after other text, which isn't shown. */
export const OrderPromotionList = () =>
  useOpenOrder().promotionItems.map((item, index) => (
    <ItemRow key={`${index} ${item.name}`} item={item}>
      <ItemOptions groups={item.options.map(({name, values}) => ({name, values: values.map(value => value.name)}))} />
      <ItemMemo
        memo={getPromotionItemMemo(item.memo ?? '')}
        original={getPromotionItemMemo(item.memoOriginal ?? '')}
        translated={item.memoTranslated}
      />
    </ItemRow>
  ));
