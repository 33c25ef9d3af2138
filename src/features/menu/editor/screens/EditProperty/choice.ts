import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import {isValidName, sanitizeName} from '@/shared/menu/names';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import type {AppThunk} from '@/store/types';
import {fillEnglishName, matchEnglishToName} from '../../namedForm';
import {type EditPropertyValue, eventEditOptionPage, ValueCondition} from '../../state/editOptionPage';

const {setEditOptionPage} = eventEditOptionPage;

/** Changes the choice in its form. `saveChoice` puts it into the option. */
export const changeChoice =
  (change: Partial<EditPropertyValue>): AppThunk =>
  (dispatch, getState) => {
    const {editPropertyValue} = getState().ui.editOptionPage;
    dispatch(setEditOptionPage({editPropertyValue: {...editPropertyValue, ...change}}));
  };

/** Drops the translation if the form has another name by now. Without translations, the English name stays. */
export const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const choice = getState().ui.editOptionPage.editPropertyValue;
    if (choice.primaryName.value !== name) return;
    const isTranslated = getExpatTranslationEnabled();
    dispatch(changeChoice(isTranslated ? fillEnglishName(choice, autoEnglishName) : {previousPrimaryName: name}));
  };

type Prices = Pick<EditPropertyValue, 'additionalPrice' | 'selfPickupPrice' | 'offlinePrice'>;

/** Returns the prices with the sign for the condition, whatever sign they had before. */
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

function findNameFault(name: string) {
  if (!name) return t('menu_option.error_choice_name');
  return isValidName(name) ? undefined : t('error.special_character');
}

/** `limit`: the highest price change, up or down. */
function findPriceFault(price: string, limit: number) {
  const amount = Number(price);
  if (Math.abs(amount) <= limit) return undefined;
  return t('menuOption.errorExceedPrice', {value: formatPrice(amount < 0 ? -limit : limit)});
}

/** Returns the error messages for the fields of a choice. */
export function findFaults(name: string, {additionalPrice, selfPickupPrice}: Prices, limit: number) {
  return {
    primaryName: findNameFault(name),
    additionalPrice:
      additionalPrice.value === '' ? t('menuOption.errorRequirePrice') : findPriceFault(additionalPrice.value, limit),
    selfPickupPrice: findPriceFault(selfPickupPrice.value, limit),
  };
}

/** Puts the choice into the option, or marks wrong input. Returns true if the option has it. */
export const saveChoice =
  (limit: number): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {editPropertyValue: choice, values, currentPropertyValueIndex, valueCondition} = getState().ui.editOptionPage;
    const prices = signPrices(choice, valueCondition);
    const name = sanitizeName(choice.primaryName.value);
    const edited = {...choice, ...prices};
    const choiceBefore = values[currentPropertyValueIndex];
    const faults = findFaults(name, prices, limit);
    // Unchanged values are valid, since other programs allow other values.
    const findNewFault = (field: keyof typeof faults) => {
      const isUnchanged = choiceBefore?.[field].value === edited[field].value;
      return isUnchanged ? undefined : faults[field];
    };
    const nameFault = findNewFault('primaryName');
    const priceFault = findNewFault('additionalPrice');
    const selfPickupFault = findNewFault('selfPickupPrice');
    if (nameFault || priceFault || selfPickupFault) {
      dispatch(
        changeChoice({
          primaryName: {...choice.primaryName, errorMessage: nameFault},
          additionalPrice: {...choice.additionalPrice, errorMessage: priceFault},
          selfPickupPrice: {...choice.selfPickupPrice, errorMessage: selfPickupFault},
        }),
      );
      return false;
    }
    const saved = {
      ...edited,
      ...(getExpatTranslationEnabled() && matchEnglishToName(choice)),
      primaryName: {value: name},
      previousPrimaryName: name,
    };
    dispatch(setEditOptionPage({values: values.toSpliced(currentPropertyValueIndex, 1, saved)}));
    return true;
  };
