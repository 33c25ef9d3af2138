import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {WholeItem} from '@/shared/menu/menuRecords';
import {sanitizeName} from '@/shared/menu/names';
import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {getTypedEnglish, matchEnglishToName} from './namedForm';
import type {EditMenuPage} from './state/editMenuPage';

function getEnglishName(page: EditMenuPage): string {
  if (!getExpatTranslationEnabled()) return page.englishName.value;
  if (page.isPartnerMenu) return page.params?.item?.name.english ?? '';
  const sendsAutomaticName = page.isComboMenu && getExpatTranslationCokeMenuEnabled();
  return sendsAutomaticName ? matchEnglishToName(page).englishName.value : getTypedEnglish(page);
}

/** Returns the names that are sent and validated. */
export const namesToSend = (page: EditMenuPage) => ({
  primary: sanitizeName(page.primaryName.value),
  english: sanitizeName(getEnglishName(page)),
  thai: sanitizeName(page.thaiName.value),
});

const optionalPrice = (text: string) => (text === '' ? undefined : Number(text));

/** Returns the input that saves the item in the form. Without an id, the item is new. */
export function toItemInput(userId: number, restaurantId: number, page: EditMenuPage): UpdateMenuInput {
  const item = page.params?.item;
  const unit = page.unit.value;
  return {
    userId,
    menu: {
      id: item?.id,
      restaurantId,
      name: namesToSend(page),
      description: {
        primary: sanitizeName(page.primaryDescription.value),
        english: sanitizeName(page.englishDescription.value),
        thai: sanitizeName(page.thaiDescription.value),
      },
      deliveryAvailable: page.deliveryAvailable,
      price: Number(page.onlinePrice.value),
      selfPickupAvailable: page.selfPickupAvailable,
      selfPickupPrice: optionalPrice(page.selfPickupPrice.value),
      offlineAvailable: page.offlineAvailable,
      offlinePrice: optionalPrice(page.offlinePrice.value),
      recommended: page.recommended.value,
      outOfStock: item?.outOfStock ?? false,
      photoId: page.photo.id,
      selectedDefaultPhotoId: page.photo.selectedDefaultPhotoId,
      hideFromKelvra: page.hideFromKelvra.value,
      menuGroupIds: [...page.menuGroupIds.value].sort(),
      nonVat: item?.nonVat,
      propertyIds: page.properties.value.map(({gid}) => gid),
      menuStatus: item?.availableStatus,
      unit: unit && {unitCount: unit.unitCount, unitId: unit.unitId, unitSize: unit.unitSize},
    } satisfies WholeItem,
    channels: page.menuMultiChannelPrices.map(({multiChannelId = '', currentPrice, active}) => ({
      id: multiChannelId,
      price: Number(currentPrice),
      active,
    })),
  };
}

/** Returns the input as a text, to find changes. Deselected channels without a price don't count. */
export const serializeItemInput = ({menu, channels}: Pick<UpdateMenuInput, 'menu' | 'channels'>) =>
  JSON.stringify([menu, channels?.filter(({active, price}) => active || price)]);

const addPrefix = (keyword: string, name?: string | null) => (keyword ? `${keyword} ${name ?? ''}` : name);

/** Returns the input with the partner's keywords in front of the names. By them, the platform recognizes a combo. */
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
