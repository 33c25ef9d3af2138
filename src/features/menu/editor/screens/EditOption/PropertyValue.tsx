/*
 * Lists the choices of the option from `editOptionPage.values` and starts each change to them:
 * add, edit, delete and sort. Deleting and sorting write a whole new list to the store. Adding and
 * editing leave the list alone: they put a choice and its position into the page state and then
 * open the `editProperty` screen. Rows hold no state and report presses through callbacks.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useLoadPickupSettings} from '@/shared/menu/pickup';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';
import {SortButton} from '../../../list/SortButton';
import {type EditPropertyValue, eventEditOptionPage, ValueCondition} from '../../state/editOptionPage';
import {PriceChips} from './PriceChips';

/** Has no status: the server makes new choices available. */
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

/** Returns whether the choice raises or lowers the price. */
function toValueCondition({additionalPrice, selfPickupPrice, offlinePrice}: EditPropertyValue): ValueCondition {
  // An empty text becomes 0 here, so a price that isn't filled in counts as no change.
  const prices = [additionalPrice, selfPickupPrice, offlinePrice].map(({value}) => Number(value));
  // A positive price is looked for first, so it decides even if another is negative. Prices of
  // "-20", "" and "-5" give `Decrease`; "0", "" and "" give `Default`.
  if (prices.some(price => price > 0)) return ValueCondition.Increase;
  return prices.some(price => price < 0) ? ValueCondition.Decrease : ValueCondition.Default;
}

type Props = {
  /**
   * Decides whether rows show the English name below the primary one.
   */
  isTranslated: boolean;
  /** Why the option can't be saved with these choices. */
  errorMessage?: string;
};

/** All choices of the option. A press on a choice opens its form. */
export function PropertyValue({isTranslated, errorMessage}: Props) {
  useLoadPickupSettings();
  const dispatch = useAppDispatch();
  const choices = useAppSelector(({ui}) => ui.editOptionPage.values);
  // Replaces the list and never changes it in place. `PresetOption` compares lists by reference,
  // so the copy that a deletion makes no longer counts as the choices of a preset.
  const setChoices = (changed: EditPropertyValue[]) => {
    dispatch(eventEditOptionPage.setEditOptionPage({values: changed}));
  };
  // For a new choice the index is `choices.length`, one past the end: with 3 choices it is 3. The
  // blank choice isn't in the list at this point, so opening the form adds no empty row.
  const edit = (editPropertyValue: EditPropertyValue, currentPropertyValueIndex: number) => {
    const valueCondition = toValueCondition(editPropertyValue);
    // Dispatched before navigating, so that the store already holds this choice, its position and
    // its condition when the next screen opens.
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
        <ChoiceRow
          // New choices have no ids, and two of them may be equal.
          key={index}
          {...{choice, index, isTranslated}}
          onEdit={() => edit(choice, index)}
          onRemove={() => setChoices(choices.toSpliced(index, 1))}
        />
      ))}
      <ErrorText testID="editOption_choiceError">{errorMessage}</ErrorText>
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

type RowProps = {
  choice: EditPropertyValue;
  /**
   * Used for the test ids only, so the first row has `editOption_choice0`.
   */
  index: number;
  isTranslated: boolean;
  onEdit: () => void;
  /**
   * Changes the form only; the server keeps the choice until the option is saved.
   */
  onRemove: () => void;
};

/**
 * The delete button sits beside the pressable choice and not inside it, so that deleting doesn't
 * also open the form. The English name is skipped when empty, which avoids a blank line.
 */
const ChoiceRow = ({choice, index, isTranslated, onEdit, onRemove}: RowProps) => (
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
});
