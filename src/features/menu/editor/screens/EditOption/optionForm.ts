import {hasEqualContent} from '@/base/mergeChanges';
import type {CreateMenuPropertyInput, MenuPropertyValueInput} from '@/services/graphql/types.generated';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {sanitizeName} from '@/shared/menu/names';
import {getTypedEnglish, type NamedForm} from '../../namedForm';
import type {EditOptionPage, EditPropertyValue} from '../../state/editOptionPage';
import {isNameOfPreset} from './presets';

/**
 * The option in the editor. Without `option`, the editor creates a new one. `isTranslated`: the platform translates
 * names.
 */
export type OptionContext = {option?: MenuOption; restaurantId: number; isTranslated: boolean};

type Named = Pick<MenuOption, 'name' | 'nameAutoTranslate'>;

const toNameFields = ({name, nameAutoTranslate}: Named, isTranslated: boolean) => {
  const autoEnglishName = nameAutoTranslate?.english ?? '';
  return {
    primaryName: {value: name.primary ?? ''},
    previousPrimaryName: name.primary ?? '',
    englishName: {value: name.english || (isTranslated ? autoEnglishName : '')},
    autoEnglishName,
  };
};

type Choice = MenuOption['values'][number];

const toText = (price: number | null | undefined) => String(price ?? '');

/**
 * True if a price of 0 in this option really means 0. Some servers leave missing prices out, and others send 0 for
 * them. If any price of the option is left out, the server is one of the first kind, so its zeros are real.
 */
const isZeroRealPrice = ({values}: MenuOption) =>
  values.some(({selfPickupPrice, offlinePrice}) => [selfPickupPrice, offlinePrice].map(toText).includes(''));

function toPriceFields({additionalPrice, selfPickupPrice, offlinePrice}: Choice, option: MenuOption) {
  const toField = (price: number | null | undefined) => ({
    value: price || isZeroRealPrice(option) ? toText(price) : '',
  });
  return {
    additionalPrice: {value: String(additionalPrice)},
    selfPickupPrice: toField(selfPickupPrice),
    offlinePrice: toField(offlinePrice),
  };
}

const toChoiceForm = (choice: Choice, option: MenuOption, isTranslated: boolean): EditPropertyValue => ({
  id: choice.id,
  ...toNameFields(choice, isTranslated),
  ...toPriceFields(choice, option),
  outOfStock: {value: choice.outOfStock},
  status: choice.status === 'UNSPECIFIED' ? undefined : choice.status,
});

export const toOptionForm = (option: MenuOption, isTranslated: boolean): Partial<EditOptionPage> => ({
  ...toNameFields(option, isTranslated),
  thaiName: {value: option.name.thai ?? ''},
  min: {value: String(option.min ?? 0)},
  max: {value: String(option.max)},
  needToChoose: {value: option.min > 0},
  mostToChoose: {value: option.max > 1},
  values: option.values.map(choice => toChoiceForm(choice, option, isTranslated)),
});

type Counts = Pick<EditOptionPage, 'min' | 'max' | 'needToChoose' | 'mostToChoose'>;

/**
 * Returns how many choices customers must take (`min`), and how many they may take (`max`). If their checkboxes aren't
 * ticked, these are 0 and 1. Lower numbers from the server stay, such as a maximum of 0: a save must not raise them.
 */
export function getChoiceLimits({min, max, needToChoose, mostToChoose}: Counts) {
  const enteredMax = Number(max.value);
  const finalMax = mostToChoose.value ? enteredMax : Math.min(enteredMax, 1);
  const cappedMin = Math.min(Number(min.value), finalMax);
  const finalMin = needToChoose.value ? Math.max(cappedMin, 1) : Math.min(cappedMin, 0);
  return {min: finalMin, max: finalMax};
}

/**
 * True if a preset has filled the form, and the form still has the name of a preset. Then the English name also comes
 * from the preset, and isn't a translation.
 */
export const holdsPreset = ({usePreset, primaryName}: EditOptionPage) =>
  usePreset && isNameOfPreset('primaryName', primaryName.value);

const englishToSend = (form: NamedForm, isTranslated: boolean) =>
  isTranslated ? getTypedEnglish(form) : form.englishName.value;

const optionalPrice = ({value}: {value: string}) => (value === '' ? undefined : Number(value));

/** Unchanged prices are sent exactly as the server has them. */
function pricesToSend({id, additionalPrice, selfPickupPrice, offlinePrice}: EditPropertyValue, option?: MenuOption) {
  const stored = option?.values.find(choice => choice.id === id);
  const storedFields = option && stored && toPriceFields(stored, option);
  if (stored && hasEqualContent(storedFields, {additionalPrice, selfPickupPrice, offlinePrice})) {
    return {
      price: stored.additionalPrice,
      selfPickupPrice: stored.selfPickupPrice ?? undefined,
      offlinePrice: stored.offlinePrice ?? undefined,
    };
  }
  return {
    price: Number(additionalPrice.value),
    selfPickupPrice: optionalPrice(selfPickupPrice),
    offlinePrice: optionalPrice(offlinePrice),
  };
}

const toChoiceInput = (
  choice: EditPropertyValue,
  {option, restaurantId, isTranslated}: OptionContext,
): MenuPropertyValueInput => ({
  restaurantId,
  name: {primary: choice.primaryName.value, english: englishToSend(choice, isTranslated)},
  ...pricesToSend(choice, option),
  // Only affects prices that are missing above.
  unsetSelfPickupPrice: true,
  unsetOfflinePrice: true,
  outOfStock: choice.outOfStock.value,
  status: choice.status,
});

/** Returns the input that saves the option. Its choices replace all choices on the server, also their order. */
export function toOptionInput(form: EditOptionPage, context: OptionContext): CreateMenuPropertyInput {
  const {min, max} = getChoiceLimits(form);
  const english = holdsPreset(form) ? form.englishName.value : englishToSend(form, context.isTranslated);
  return {
    restaurantId: context.restaurantId,
    name: {
      primary: sanitizeName(form.primaryName.value),
      english: sanitizeName(english),
      thai: sanitizeName(form.thaiName.value),
    },
    type: max === 1 && min > 0 ? 'RADIO' : 'CHECKBOX',
    min,
    max,
    propertyValues: form.values.map(choice => toChoiceInput(choice, context)),
  };
}
