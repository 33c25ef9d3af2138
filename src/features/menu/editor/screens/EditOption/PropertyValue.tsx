import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import {useLoadPickupSettings, useSellsSelfPickup} from '@/shared/menu/pickup';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {FETCHO_BLUE, Frame, Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {SortButton} from '../../../list/SortButton';
import {type EditPropertyValue, eventEditOptionPage, ValueCondition} from '../../state/editOptionPage';

const blankChoice: EditPropertyValue = {
  primaryName: {value: ''},
  previousPrimaryName: '',
  englishName: {value: ''},
  autoEnglishName: '',
  additionalPrice: {value: ''},
  selfPickupPrice: {value: ''},
  offlinePrice: {value: ''},
  outOfStock: {value: false},
};

/** Returns by how much the choice changes the price, for each way to order. */
const pricesOf = ({additionalPrice, selfPickupPrice, offlinePrice}: EditPropertyValue) => ({
  delivery: Number(additionalPrice.value),
  selfPickup: Number(selfPickupPrice.value || additionalPrice.value),
  offline: Number(offlinePrice.value || additionalPrice.value),
});

function toValueCondition({additionalPrice, selfPickupPrice, offlinePrice}: EditPropertyValue): ValueCondition {
  const prices = [additionalPrice, selfPickupPrice, offlinePrice].map(({value}) => Number(value));
  if (prices.some(price => price > 0)) return ValueCondition.Increase;
  return prices.some(price => price < 0) ? ValueCondition.Decrease : ValueCondition.Default;
}

type Props = {
  isTranslated: boolean;
  /** Why the option can't be saved with these choices. */
  errorMessage?: string;
};

/** All choices of the option. A press on a choice opens its form. */
export function PropertyValue({isTranslated, errorMessage}: Props) {
  useLoadPickupSettings();
  const dispatch = useAppDispatch();
  const choices = useAppSelector(({ui}) => ui.editOptionPage.values);
  const setChoices = (changed: EditPropertyValue[]) => {
    dispatch(eventEditOptionPage.setEditOptionPage({values: changed}));
  };
  const edit = (editPropertyValue: EditPropertyValue, currentPropertyValueIndex: number) => {
    const valueCondition = toValueCondition(editPropertyValue);
    dispatch(eventEditOptionPage.setEditOptionPage({editPropertyValue, currentPropertyValueIndex, valueCondition}));
    navigate('editProperty');
  };
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <AppText fontWeight="Bold" fontSize="S16">
          {t('menuOption.editOption.choice')}
        </AppText>
        <SortButton
          onPress={() => navigate('manageMenuProperty', {optionChoices: choices, onSaveSortChoice: setChoices})}
        />
      </View>
      {choices.map((choice, index) => (
        <PropertyValueItem
          // New choices have no ids, and two of them may be equal.
          key={index}
          {...{choice, index, isTranslated}}
          onEdit={() => edit(choice, index)}
          onRemove={() => setChoices(choices.toSpliced(index, 1))}
        />
      ))}
      {errorMessage && (
        <AppText aria-live="polite" color={Red[600]} testID="editOption_choiceError">
          {errorMessage}
        </AppText>
      )}
      <AppButton
        mode="secondary"
        onPress={() => edit(blankChoice, choices.length)}
        startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
        text={t('menu_option.add_choice')}
        testID="editOption_addChoice"
      />
    </View>
  );
}

type ItemProps = {
  choice: EditPropertyValue;
  index: number;
  isTranslated: boolean;
  onEdit: () => void;
  onRemove: () => void;
};

const PropertyValueItem = ({choice, index, isTranslated, onEdit, onRemove}: ItemProps) => (
  <View style={styles.row}>
    <TouchableOpacity onPress={onEdit} style={styles.choice} testID={`editOption_choice${index}`}>
      <AppText fontWeight="Medium" fontSize="S16" numberOfLines={1}>
        {choice.primaryName.value}
      </AppText>
      {isTranslated && choice.englishName.value !== '' && (
        <AppText color={Gray[500]} numberOfLines={1}>
          {choice.englishName.value}
        </AppText>
      )}
      <PriceChips choice={choice} />
    </TouchableOpacity>
    <TouchableOpacity
      accessibilityLabel={`${t('common.delete')} ${choice.primaryName.value}`}
      onPress={onRemove}
      style={styles.remove}
      testID={`editOption_removeChoice${index}`}
    >
      <Icon name="Close" width={20} height={20} color={Orange[600]} />
    </TouchableOpacity>
  </View>
);

function PriceChips({choice}: {choice: EditPropertyValue}) {
  const sellsSelfPickup = useSellsSelfPickup();
  const {delivery, selfPickup, offline} = pricesOf(choice);
  if (!delivery && !selfPickup && !offline) return null;
  const amount = (price: number) => <AppText>{(price > 0 ? '+' : '') + formatPrice(price)}</AppText>;
  return (
    <View style={styles.chips}>
      <View style={styles.chip}>
        <RoamlyLogo size={14} />
        {amount(delivery)}
      </View>
      {sellsSelfPickup && (
        <View style={styles.chip}>
          <Icon name="PickupLogo" width={14} height={14} color={FETCHO_BLUE} />
          {amount(selfPickup)}
        </View>
      )}
      <View style={styles.chip}>
        <Icon name="SpoonFork" width={14} height={14} />
        {amount(offline)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S12, padding: Space.S16},
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Space.S8},
  row: {...Frame, flexDirection: 'row'},
  choice: {flex: 1, justifyContent: 'center', gap: Space.S4, minHeight: 52, padding: Space.S12},
  remove: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    borderLeftWidth: 1,
    borderColor: Gray[100],
  },
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray[50],
  },
});
