import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import {isValidName, sanitizeName} from '@/shared/menu/names';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import type {AppThunk} from '@/store/types';
import {fillEnglishName, matchEnglishToName} from '../../namedForm';
import {type EditPropertyValue, eventEditOptionPage, ValueCondition} from '../../state/editOptionPage';

const {setEditOptionPage} = eventEditOptionPage;

/** Changes the choice in its form. The option only gets the changes by `saveChoice`. */
export const changeChoice =
  (change: Partial<EditPropertyValue>): AppThunk =>
  (dispatch, getState) => {
    const {editPropertyValue} = getState().ui.editOptionPage;
    dispatch(setEditOptionPage({editPropertyValue: {...editPropertyValue, ...change}}));
  };

/**
 * Stores the translation of `name`, unless the form has another name by now. In shops without translations, the English
 * name stays.
 */
export const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const choice = getState().ui.editOptionPage.editPropertyValue;
    if (choice.primaryName.value !== name) return;
    const isTranslated = getExpatTranslationEnabled();
    dispatch(changeChoice(isTranslated ? fillEnglishName(choice, autoEnglishName) : {previousPrimaryName: name}));
  };

type Prices = Pick<EditPropertyValue, 'additionalPrice' | 'selfPickupPrice' | 'offlinePrice'>;

/** Returns the prices as positive numbers if the choice raises the price, and as negative ones if it lowers it. */
export function signPrices(
  {additionalPrice, selfPickupPrice, offlinePrice}: Prices,
  condition: ValueCondition,
): Prices {
  if (condition === ValueCondition.Default) {
    return {additionalPrice: {value: '0'}, selfPickupPrice: {value: ''}, offlinePrice: {value: ''}};
  }
  const sign = condition === ValueCondition.Decrease ? -1 : 1;
  const signed = ({value}: {value: string}) => ({value: value && String(sign * Math.abs(Number(value)))});
  return {
    additionalPrice: signed(additionalPrice),
    selfPickupPrice: signed(selfPickupPrice),
    offlinePrice: signed(offlinePrice),
  };
}

function findNameFaultOnSave(name: string) {
  if (!name) return t('menu_option.error_choice_name');
  return isValidName(name) ? undefined : t('error.special_character');
}

/** A choice may raise or lower the price by `highestPrice` at most. */
function findPriceFault(price: string, highestPrice: number) {
  const amount = Number(price);
  if (Math.abs(amount) <= highestPrice) return undefined;
  return t('menuOption.errorExceedPrice', {value: formatPrice(amount < 0 ? -highestPrice : highestPrice)});
}

/** The price for dine-in has no limit. */
function findFaults(name: string, {additionalPrice, selfPickupPrice}: Prices, highestPrice: number) {
  return {
    primaryName: findNameFaultOnSave(name),
    additionalPrice:
      additionalPrice.value === ''
        ? t('menuOption.errorRequirePrice')
        : findPriceFault(additionalPrice.value, highestPrice),
    selfPickupPrice: findPriceFault(selfPickupPrice.value, highestPrice),
  };
}

/** Puts the choice into the option. Returns false if input is wrong, and marks it. */
export const saveChoice =
  (highestPrice: number): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {
      editPropertyValue: choice,
      values: choices,
      currentPropertyValueIndex,
      valueCondition,
    } = getState().ui.editOptionPage;
    const name = sanitizeName(choice.primaryName.value);
    const signedChoice = {...choice, ...signPrices(choice, valueCondition)};
    const faults = findFaults(name, signedChoice, highestPrice);
    const previousChoice = choices[currentPropertyValueIndex];
    const checkField = (field: keyof typeof faults) => {
      // Unchanged values are valid: they may come from another program with other rules.
      const isUnchanged = previousChoice?.[field].value === signedChoice[field].value;
      return {...choice[field], errorMessage: isUnchanged ? undefined : faults[field]};
    };
    const checkedFields = {
      primaryName: checkField('primaryName'),
      additionalPrice: checkField('additionalPrice'),
      selfPickupPrice: checkField('selfPickupPrice'),
    };
    const hasFault = Object.values(checkedFields).some(({errorMessage}) => errorMessage);
    if (hasFault) {
      dispatch(changeChoice(checkedFields));
      return false;
    }
    const savedChoice = {
      ...signedChoice,
      ...(getExpatTranslationEnabled() && matchEnglishToName(choice)),
      primaryName: {value: name},
      previousPrimaryName: name,
    };
    dispatch(setEditOptionPage({values: choices.toSpliced(currentPropertyValueIndex, 1, savedChoice)}));
    return true;
  };
