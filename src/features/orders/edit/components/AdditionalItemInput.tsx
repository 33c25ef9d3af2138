import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {isWish} from '@/shared/orders/customerWishes';
import {AppText} from '@/ui/AppText';
import {FormTextField, type FormTextFieldProps} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import type {ExtraItem} from '../cart';
import type {ExtraField, TypedItem} from '../cartChanges';

type Props = {
  items: ExtraItem[];
  onEditItem: (index: number, field: ExtraField, text: string) => void;
  onDeleteItem: (index: number) => void;
  /** What stands in the empty row below them. */
  typed: TypedItem;
  onType: (typed: TypedItem) => void;
  /** One of its fields was left. */
  onAddNewItem: (field: ExtraField, text: string) => void;
};

const Name = (props: FormTextFieldProps) => (
  <View style={styles.name}>
    <FormTextField $label={t('order.edit_additional_name_placeholder')} {...props} />
  </View>
);

const Price = (props: Omit<FormTextFieldProps, 'value'> & {value: string | number}) => (
  <PriceField
    $label={t('order.edit_additional_price_placeholder')}
    $startIcon={<AppText color={Gray[500]}>฿</AppText>}
    $width={112}
    returnKeyType="done"
    {...props}
  />
);

/** What staff add to an order in their own words, with a price. The customer's wishes are among it, to read only. */
export function AdditionalItemInput({items, onEditItem, onDeleteItem, typed, onType, onAddNewItem}: Props) {
  return (
    <View style={styles.section}>
      <AppText role="heading" fontWeight="Bold" fontSize="S16">
        {t('order.edit_additional_items')}
      </AppText>
      {items.map(({name, price}, index) => {
        const editable = !isWish(name);
        return (
          // oxlint-disable-next-line react/no-array-index-key -- a row is its position
          <View key={index}>
            <View style={styles.fields}>
              <Name
                value={name}
                editable={editable}
                // The server takes no item without one.
                $isError={!name && Number(price) > 0}
                onChangeText={text => onEditItem(index, 'name', text)}
                testID={`extraItem${index}_name`}
              />
              <Price
                value={price}
                editable={editable}
                onChangeText={text => onEditItem(index, 'price', text)}
                testID={`extraItem${index}_price`}
              />
            </View>
            <TouchableOpacity
              hitSlop={12}
              onPress={() => onDeleteItem(index)}
              style={styles.delete}
              testID={`extraItem${index}_delete`}
            >
              <Icon name="Bin" width={20} height={20} color={Gray[550]} />
              <AppText color={Gray[550]}>{t('order.editOrder.deleteMenu')}</AppText>
            </TouchableOpacity>
          </View>
        );
      })}
      <View style={styles.fields}>
        <Name
          value={typed.name}
          blurOnSubmit={false}
          onBlur={() => onAddNewItem('name', typed.name)}
          onChangeText={name => onType({...typed, name})}
          onSubmitEditing={() => onAddNewItem('name', typed.name)}
          testID="newExtraItem_name"
        />
        <Price
          value={typed.price}
          onBlur={() => onAddNewItem('price', typed.price)}
          onChangeText={price => onType({...typed, price})}
          testID="newExtraItem_price"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S12, paddingTop: Space.S16},
  fields: {flexDirection: 'row', gap: Space.S8},
  name: {flex: 1},
  delete: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: Space.S4},
});
