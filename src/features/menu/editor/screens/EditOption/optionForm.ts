import type {CreateMenuPropertyInput, MenuPropertyValueInput} from '@/services/graphql/types.generated';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {sanitizeName} from '@/shared/menu/names';
import type {EditOptionPage, EditPropertyValue} from '../../state/editOptionPage';
import {isNameOfPreset} from './presets';

/** What the editor was opened for. Without an option it makes one. `isTranslated`: the platform translates its names. */
export type OptionSubject = {option?: MenuOption; restaurantId: number; isTranslated: boolean};

type Named = Pick<MenuOption, 'name' | 'nameAutoTranslate'>;

const readNames = ({name, nameAutoTranslate}: Named, isTranslated: boolean) => {
  const autoEnglishName = nameAutoTranslate?.english ?? '';
  return {
    primaryName: {value: name.primary ?? ''},
    previousPrimaryName: name.primary ?? '',
    englishName: {value: name.english || (isTranslated ? autoEnglishName : '')},
    autoEnglishName,
  };
};

const priceField = (price: number | null | undefined) => ({value: price ? String(price) : ''});

type Choice = MenuOption['values'][number];

const readChoice = (choice: Choice, isTranslated: boolean): EditPropertyValue => ({
  id: choice.id,
  ...readNames(choice, isTranslated),
  additionalPrice: {value: String(choice.additionalPrice)},
  selfPickupPrice: priceField(choice.selfPickupPrice),
  offlinePrice: priceField(choice.offlinePrice),
  outOfStock: {value: choice.outOfStock},
  status: choice.status === 'UNSPECIFIED' ? undefined : choice.status,
});

/** The form as it opens for an option. */
export const fillForm = (option: MenuOption, isTranslated: boolean): Partial<EditOptionPage> => ({
  ...readNames(option, isTranslated),
  thaiName: {value: option.name.thai ?? ''},
  min: {value: String(option.min ?? 0)},
  max: {value: String(option.max)},
  needToChoose: {value: option.min > 0},
  mostToChoose: {value: option.max > 1},
  values: option.values.map(choice => readChoice(choice, isTranslated)),
});

/** Whether the form still holds a preset under its own name, whose English comes with it. */
export const holdsPreset = ({usePreset, primaryName}: EditOptionPage) =>
  usePreset && isNameOfPreset('primaryName', primaryName.value);

type Names = Pick<EditPropertyValue, 'primaryName' | 'previousPrimaryName' | 'englishName' | 'autoEnglishName'>;

/** Sent empty, the name follows the platform's translation. So does that of a name which has changed since. */
function englishToSend({primaryName, previousPrimaryName, englishName, autoEnglishName}: Names, isTranslated: boolean) {
  if (!isTranslated) return englishName.value;
  const isOwn = englishName.value !== autoEnglishName && primaryName.value === previousPrimaryName;
  return isOwn ? englishName.value : '';
}

const optionalPrice = ({value}: {value: string}) => (value === '' ? undefined : Number(value));

const toChoiceInput = (
  choice: EditPropertyValue,
  {restaurantId, isTranslated}: OptionSubject,
): MenuPropertyValueInput => ({
  restaurantId,
  name: {primary: choice.primaryName.value, english: englishToSend(choice, isTranslated)},
  price: Number(choice.additionalPrice.value),
  selfPickupPrice: optionalPrice(choice.selfPickupPrice),
  offlinePrice: optionalPrice(choice.offlinePrice),
  unsetSelfPickupPrice: true,
  unsetOfflinePrice: true,
  outOfStock: choice.outOfStock.value,
  status: choice.status,
});

/** What the editor sends of its option. The server takes the choices whole, in this order. */
export function toOptionInput(page: EditOptionPage, subject: OptionSubject): CreateMenuPropertyInput {
  const min = Number(page.min.value);
  const max = Number(page.max.value);
  const english = holdsPreset(page) ? page.englishName.value : englishToSend(page, subject.isTranslated);
  return {
    restaurantId: subject.restaurantId,
    name: {
      primary: sanitizeName(page.primaryName.value),
      english: sanitizeName(english),
      thai: sanitizeName(page.thaiName.value),
    },
    type: max === 1 && min > 0 ? 'RADIO' : 'CHECKBOX',
    min,
    max,
    propertyValues: page.values.map(choice => toChoiceInput(choice, subject)),
  };
}
