import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import {isValidName, sanitizeName} from '@/shared/menu/names';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import type {AppThunk} from '@/store/types';
import {fillEnglishName, matchEnglishToName} from '../../namedForm';
import {type EditPropertyValue, eventEditOptionPage, ValueCondition} from '../../state/editOptionPage';

const {setEditOptionPage} = eventEditOptionPage;

/** Changes the choice that is being edited. The option gets it with `saveChoice`. */
export const changeChoice =
  (change: Partial<EditPropertyValue>): AppThunk =>
  (dispatch, getState) => {
    const {editPropertyValue} = getState().ui.editOptionPage;
    dispatch(setEditOptionPage({editPropertyValue: {...editPropertyValue, ...change}}));
  };

/** The translation may come when the field holds another name by then. Without translations the English name stays. */
export const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const choice = getState().ui.editOptionPage.editPropertyValue;
    if (choice.primaryName.value !== name) return;
    const isTranslated = getExpatTranslationEnabled();
    dispatch(changeChoice(isTranslated ? fillEnglishName(choice, autoEnglishName) : {previousPrimaryName: name}));
  };

type Prices = Pick<EditPropertyValue, 'additionalPrice' | 'selfPickupPrice' | 'offlinePrice'>;

/** The prices as the option keeps them, whatever was typed under another condition. */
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

/** `limit`: the most by which a choice may change a price, in either direction. */
function findPriceFault(price: string, limit: number) {
  const amount = Number(price);
  if (Math.abs(amount) <= limit) return undefined;
  return t('menuOption.errorExceedPrice', {value: formatPrice(amount < 0 ? -limit : limit)});
}

/** The messages under the fields of a choice that can't be saved. */
export function findFaults(name: string, {additionalPrice, selfPickupPrice}: Prices, limit: number) {
  return {
    primaryName: findNameFault(name),
    additionalPrice:
      additionalPrice.value === '' ? t('menuOption.errorRequirePrice') : findPriceFault(additionalPrice.value, limit),
    selfPickupPrice: findPriceFault(selfPickupPrice.value, limit),
  };
}

/** Puts the choice into its option, or marks what is wrong in it. Tells whether it is there. */
export const saveChoice =
  (limit: number): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {editPropertyValue: choice, values, currentPropertyValueIndex, valueCondition} = getState().ui.editOptionPage;
    const prices = signPrices(choice, valueCondition);
    const name = sanitizeName(choice.primaryName.value);
    const edited = {...choice, ...prices};
    const choiceBefore = values[currentPropertyValueIndex];
    const faults = findFaults(name, prices, limit);
    // What the choice has had already may come from elsewhere, and isn't judged.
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
