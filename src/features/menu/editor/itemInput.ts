import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {WholeItem} from '@/shared/menu/menuRecords';
import {sanitizeName} from '@/shared/menu/names';
import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {getTypedEnglish, matchEnglishToName} from './namedForm';
import type {ItemForm} from './state/editMenuPage';

/** Returns the English name to send. If it is empty, the platform translates the name. */
function getEnglishName(form: ItemForm): string {
  const isTranslationOn = getExpatTranslationEnabled();
  if (!isTranslationOn) return form.englishName.value;
  // Staff can't rename a partner's item.
  if (form.isPartnerMenu) return form.params?.item?.name.english ?? '';
  const isTranslatedCombo = form.isComboMenu && getExpatTranslationCokeMenuEnabled();
  // The name of a combo is also sent if it is the platform's translation.
  if (isTranslatedCombo) return matchEnglishToName(form).englishName.value;
  return getTypedEnglish(form);
}

/** Returns the names that are sent and validated. */
export const namesToSend = (form: ItemForm) => ({
  primary: sanitizeName(form.primaryName.value),
  english: sanitizeName(getEnglishName(form)),
  thai: sanitizeName(form.thaiName.value),
});

const optionalPrice = (text: string) => (text === '' ? undefined : Number(text));

/** Returns the input that saves the item in the form. Without an id, the item is new. */
export function toItemInput(userId: number, restaurantId: number, form: ItemForm): UpdateMenuInput {
  const item = form.params?.item;
  const unit = form.unit.value;
  return {
    userId,
    menu: {
      id: item?.id,
      restaurantId,
      name: namesToSend(form),
      description: {
        primary: sanitizeName(form.primaryDescription.value),
        english: sanitizeName(form.englishDescription.value),
        thai: sanitizeName(form.thaiDescription.value),
      },
      deliveryAvailable: form.deliveryAvailable,
      price: Number(form.onlinePrice.value),
      selfPickupAvailable: form.selfPickupAvailable,
      selfPickupPrice: optionalPrice(form.selfPickupPrice.value),
      offlineAvailable: form.offlineAvailable,
      offlinePrice: optionalPrice(form.offlinePrice.value),
      recommended: form.recommended.value,
      outOfStock: item?.outOfStock ?? false,
      photoId: form.photo.id,
      selectedDefaultPhotoId: form.photo.selectedDefaultPhotoId,
      hideFromKelvra: form.hideFromKelvra.value,
      menuGroupIds: [...form.menuGroupIds.value].sort(),
      nonVat: item?.nonVat,
      propertyIds: form.properties.value.map(({gid}) => gid),
      menuStatus: item?.availableStatus,
      unit: unit && {unitCount: unit.unitCount, unitId: unit.unitId, unitSize: unit.unitSize},
    } satisfies WholeItem,
    channels: form.menuMultiChannelPrices.map(({multiChannelId = '', currentPrice, active}) => ({
      id: multiChannelId,
      price: Number(currentPrice),
      active,
    })),
  };
}

/** Returns the input as a text, to compare it with another input. Ignores deselected channels without a price. */
export const serializeItemInput = ({menu, channels}: Pick<UpdateMenuInput, 'menu' | 'channels'>) =>
  JSON.stringify([menu, channels?.filter(({active, price}) => active || price)]);

const addPrefix = (keyword: string, name?: string | null) => (keyword ? `${keyword} ${name ?? ''}` : name);

/**
 * Returns the input with the partner's keywords in front of the names. The platform recognizes a combo by these
 * keywords.
 */
export function mutateComboMenu(input: UpdateMenuInput, partner: PartnerComboConfig | undefined): UpdateMenuInput {
  const {primary, thai, english} = input.menu.name;
  const thaiKeyword = getComboKeyword('th', partner);
  const englishKeyword = getComboKeyword('en', partner);
  // With an empty English name, the platform translates the name.
  const isTranslatedByPlatform = !english && getExpatTranslationCokeMenuEnabled();
  const name = {
    primary: addPrefix(thaiKeyword, primary),
    thai: addPrefix(thaiKeyword, thai),
    english: isTranslatedByPlatform ? english : addPrefix(englishKeyword, english),
  };
  return {...input, menu: {...input.menu, name}};
}
