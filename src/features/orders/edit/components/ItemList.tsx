/*
 * Lists the items with their options, memo and quantity, either for editing or just for reading.
 * `ItemList` binds each row's index to the callbacks, so `ItemRow` deals with a single item. The
 * row first finds out whether the item belongs to a promotion, which decides the badge, the source
 * of the option names and the treatment of the memo. No quantity is kept here: a press only calls
 * back, and the row changes when the caller passes new `items`.
 */
import {StyleSheet, View} from 'react-native';

import {ItemMemo} from '@/features/orders/order/components/ItemMemo';
import {ItemOptions} from '@/features/orders/order/components/ItemOptions';
import {formatQuantity} from '@/features/orders/order/orderAmounts';
import {t} from '@/i18n/i18n';
import {isTGenPromotionItemFieldsFragment} from '@/shared/orders/orderKinds';
import {getPromotionItemMemo} from '@/shared/printing/printRows';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Orange, Space} from '@/ui/tokens';

import {SelectNumber} from './SelectNumber';

type Text = string | null | undefined;

/** An item of any kind, from an order or from the summary of its edit. */
type Item = {
  name: string;
  /**
   * With a quantity of 1, the minus button reports 0. The row doesn't remove itself, so the caller
   * has to handle that.
   */
  quantity: number;
  memo?: Text;
  memoOriginal?: Text;
  memoTranslated?: Text;
  /**
   * For a dish from the menu, `toOrderOptions` puts the code into `name` and the readable text
   * into `displayName`. Showing `name` is right only for items of a promotion.
   */
  options?: {name: string; displayName?: Text; values: {name: string; displayName?: Text}[]}[];
  /**
   * Read only for items of a promotion, where null or undefined hides the button for the options.
   */
  hasOption?: boolean | null;
  /**
   * Null, undefined and 0 all mean no upper limit. With 3, the plus button is disabled from a
   * quantity of 3 on.
   */
  reservedQuotaQuantity?: number | null;
};

/**
 * Generic so that `onEditOption` hands back the caller's own item type, with the fields that
 * `Item` leaves out.
 */
type Props<Listed> = {
  items: Listed[];
  /** Without this, the quantity is read-only. */
  onChangeQuantity?: (index: number, quantity: number) => void;
  /**
   * Without this, no row has a button for its options.
   */
  onEditOption?: (item: Listed, index: number) => void;
  /**
   * Start of the ids in each row: with "dish", the first row has "dish0_options" and
   * "dish0_quantity".
   */
  testID: string;
};

/** The items of an order, each with its options and the customer's memo. */
export const ItemList = <Listed extends Item>({items, onChangeQuantity, onEditOption, testID}: Props<Listed>) =>
  items.map((item, index) => (
    <ItemRow
      // An order may have the same dish twice, so the key needs the index.
      key={`${item.name} ${index}`}
      item={item}
      onChangeQuantity={onChangeQuantity && (quantity => onChangeQuantity(index, quantity))}
      onEditOption={onEditOption && (() => onEditOption(item, index))}
      testID={`${testID}${index}`}
    />
  ));

/**
 * A callback that the caller left out must arrive here as undefined, not as an empty function,
 * because its presence decides whether the control is drawn.
 */
type RowProps = {item: Item; onChangeQuantity?: (quantity: number) => void; onEditOption?: () => void; testID: string};

function ItemRow({item, onChangeQuantity, onEditOption, testID}: RowProps) {
  // Also narrows the type of `item`.
  const isPromotion = isTGenPromotionItemFieldsFragment(item);
  // Any item outside a promotion passes, even one without options. A caller that lists plain
  // dishes therefore has to leave out `onEditOption`.
  const canEditOptions = !isPromotion || item.hasOption;
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <AppText fontWeight="Medium" fontSize="S16">
          {item.name}
        </AppText>
        {isPromotion && (
          <Badge
            look="flagged"
            text={t('promotion.create_by_roamly')}
            textColor={Green[700]}
            backgroundColor={Green[10]}
          />
        )}
        {isPromotion ? <PromotionOptionName {...item} /> : <OptionName {...item} />}
        <ItemMemo
          memo={isPromotion ? getPromotionItemMemo(item.memo ?? '') : item.memo}
          original={isPromotion ? getPromotionItemMemo(item.memoOriginal ?? '') : item.memoOriginal}
          translated={item.memoTranslated}
        />
        {onEditOption && canEditOptions && (
          <AppButton
            look="brand"
            mode="secondary"
            size="small"
            startIcon={<Icon name="Pencil" width={16} height={16} color={Orange[600]} />}
            text={t('order.edit_option')}
            onPress={onEditOption}
            style={styles.options}
            testID={`${testID}_options`}
          />
        )}
      </View>
      {onChangeQuantity ? (
        <SelectNumber
          name={item.name}
          value={item.quantity}
          onChange={onChangeQuantity}
          reservedQuotaQuantity={item.reservedQuotaQuantity}
          testID={`${testID}_quantity`}
        />
      ) : (
        <AppText fontWeight="Medium" fontSize="S16" testID={`${testID}_quantity`}>
          {formatQuantity(item.quantity)}
        </AppText>
      )}
    </View>
  );
}

/** All options of a dish, each with the chosen values. */
const OptionName = ({options = []}: Pick<Item, 'options'>) => (
  <ItemOptions
    groups={options.map(({displayName, values}) => ({
      name: displayName,
      values: values.map(value => value.displayName),
    }))}
  />
);

/** Like `OptionName`, for items of a promotion: their options have no `displayName`. */
const PromotionOptionName = ({options = []}: Pick<Item, 'options'>) => (
  <ItemOptions groups={options.map(({name, values}) => ({name, values: values.map(value => value.name)}))} />
);

/**
 * `texts` takes the free width, which keeps the quantity at the right edge. Its `flex-start` stops
 * the badge and the button from stretching across the column.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: Space.S12,
    paddingVertical: Space.S12,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  texts: {flex: 1, alignItems: 'flex-start', gap: Space.S2},
  options: {marginTop: Space.S4},
});
