/*
 * Shows a name field and a price field for each additional item, and one empty row below them.
 * Nothing is stored here: each typed text goes to the caller through `onEditItem`, and the fields
 * change only when new `items` come back. Typing in the empty row sends the index `items.length`,
 * for which `changeAdditionalItem` appends an item. The next render then puts a fresh empty row
 * below it.
 */
import {useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {isCutleryOrCondimentWish} from '@/shared/orders/customerWishes';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {type AdditionalItem, hasPriceWithoutName} from '../cart';
import {type AdditionalItemField, emptyAdditionalItem} from '../cartChanges';

type Props = {
  items: AdditionalItem[];
  /** Also called for the empty row below the items, with the next index. */
  onEditItem: (index: number, field: AdditionalItemField, text: string) => void;
  /**
   * Gets only indexes of existing items, since the empty row has no delete button.
   */
  onDeleteItem: (index: number) => void;
};

type RowProps = {item: AdditionalItem; index: number; onEditItem: Props['onEditItem']};

/**
 * The price leaves as raw text, which `readPrice` turns into whole baht: "25.5" becomes 25, while
 * "abc" changes nothing. The name field shows an error for a price of 25 without a name, but not
 * for an empty price, which counts as 0.
 */
function Fields({item, index, onEditItem}: RowProps) {
  // Lets the name field's "next" key move the focus to the price of the same row.
  const priceField = useRef<TextInput>(null);
  // Judged by the name alone. It locks both fields, but the row can still be deleted.
  const isCustomersWish = isCutleryOrCondimentWish(item.name);
  return (
    <View style={styles.fields}>
      <View style={styles.name}>
        <FormTextField
          $label={t('order.edit_additional_name_placeholder')}
          $isError={hasPriceWithoutName(item)}
          editable={!isCustomersWish}
          onChangeText={text => onEditItem(index, 'name', text)}
          onSubmitEditing={() => priceField.current?.focus()}
          returnKeyType="next"
          submitBehavior="submit"
          testID={`extraItem${index}_name`}
          value={item.name}
        />
      </View>
      <PriceField
        ref={priceField}
        $label={t('order.edit_additional_price_placeholder')}
        $startIcon={<AppText color={Gray[500]}>฿</AppText>}
        $width={112}
        editable={!isCustomersWish}
        isWhole
        onChangeText={text => onEditItem(index, 'price', text)}
        returnKeyType="done"
        testID={`extraItem${index}_price`}
        value={item.price}
      />
    </View>
  );
}

/**
 * The items that staff add in their own words, with a price. The customer's wishes are listed, too, with read-only
 * fields.
 */
export const AdditionalItemInput = ({items, onEditItem, onDeleteItem}: Props) => (
  <View style={styles.section}>
    <AppText role="heading" fontWeight="Bold" fontSize="S16">
      {t('order.edit_additional_items')}
    </AppText>
    {[...items, emptyAdditionalItem].map((item, index) => (
      // With the index as the key, the empty row keeps its focus and the keyboard when it becomes an item.
      <View key={index}>
        <Fields {...{item, index, onEditItem}} />
        {index < items.length && (
          <TouchableOpacity
            hitSlop={12}
            onPress={() => onDeleteItem(index)}
            style={styles.delete}
            testID={`extraItem${index}_delete`}
          >
            <Icon name="Bin" width={20} height={20} color={Gray[550]} />
            <AppText color={Gray[550]}>{t('order.editOrder.deleteMenu')}</AppText>
          </TouchableOpacity>
        )}
      </View>
    ))}
  </View>
);

/**
 * The name takes the width that the price field, fixed at 112, leaves over.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S12},
  fields: {flexDirection: 'row', gap: Space.S8},
  name: {flex: 1},
  delete: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: Space.S4},
});
