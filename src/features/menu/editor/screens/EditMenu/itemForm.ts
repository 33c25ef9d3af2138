import type {AllFieldsWritten} from '@/base/allFieldsWritten';
import {getCokeComboCorrectPrefixEnabled} from '@/config/flags';
import {currentLocale, t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {findComboPartner, getComboKeyword} from '@/shared/promotions/combos';
import {DiscountType} from '@/shared/promotions/kinds';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {type MultiChannelType, StoreFrontChannel} from '../../../channels/channelTypes';
import {serializeItemInput, toItemInput} from '../../itemInput';
import type {ItemForm, MenuMultiChannelPrice} from '../../state/editMenuPage';

type Shop = {
  partners: PartnerComboConfig[] | undefined;
  groups: MenuGroup[];
  /** Whether the platform translates names without an English version. */
  isTranslated: boolean;
  isPharmacy: boolean;
  isBundle: (name: MenuItem['name']) => boolean;
};

const toText = (price: number | null | undefined) => String(price ?? '');

export const storeFrontPrice = (item?: MenuItem): MenuMultiChannelPrice => ({
  multiChannelId: StoreFrontChannel.id,
  currentPrice: toText(item?.offlinePrice?.exact),
  active: true,
  type: 'CUSTOM',
  name: t('menu.storeFront'),
});

/** An item is a combo if its name has the keyword of a partner brand, and it is in the partner's group. */
function findCombo({name, menuGroupIds}: MenuItem, {partners, groups}: Shop) {
  const comboConfig = findComboPartner(name.primary, partners);
  const hasThaiGroupName = getCokeComboCorrectPrefixEnabled();
  const groupName = comboConfig?.keywordMenuGroup?.[hasThaiGroupName ? 'th' : currentLocale()];
  const group = groups.find(candidate => candidate.name.primary === groupName);
  return {comboConfig, isComboMenu: Boolean(group && menuGroupIds.includes(group.id))};
}

/** Returns the running discount of the item, or else the one that starts later. */
export const getItemDiscount = (
  item: Pick<MenuItem, 'appliedSelfMenuPromotion' | 'incomingSelfMenuPromotion'> | undefined,
) => item?.appliedSelfMenuPromotion ?? item?.incomingSelfMenuPromotion ?? undefined;

/** Some servers send the type as a text, others as a number. */
export const toDiscountType = ({discountType}: {discountType: string | number}) =>
  discountType === DiscountType.Percentage || discountType === 1 ? DiscountType.Percentage : DiscountType.Amount;

type DiscountFields = AllFieldsWritten<Pick<ItemForm, 'smpPromotion' | 'smpPromotionDiscountType' | 'incomingSMP'>>;

function toDiscountFields(item: MenuItem): DiscountFields {
  const discount = getItemDiscount(item);
  if (!discount) return {smpPromotion: undefined, smpPromotionDiscountType: undefined, incomingSMP: undefined};
  const {discountAmount, startDate, endDate, noExpired} = discount;
  return {
    smpPromotion: {
      // These two are unused: the form has `smpPromotionDiscountType` and `smpPromotionError` instead.
      discountType: DiscountType.Empty,
      error: {},
      noExpired: {value: noExpired},
      discount: String(discountAmount),
      startDate: new Date(startDate),
      endDate: noExpired || !endDate ? undefined : new Date(endDate),
    },
    smpPromotionDiscountType: toDiscountType(discount),
    incomingSMP: startDate > Date.now(),
  };
}

/** The fields that an item fills. The other fields are about the open form, such as error messages. */
type FilledForm = AllFieldsWritten<
  Omit<
    ItemForm,
    'formerEnglish' | 'smpPromotionError' | 'salesChannelErrorMessage' | 'visibleMultiChannelDescriptionModal'
  >
>;

type NameFields = AllFieldsWritten<
  Pick<ItemForm, 'primaryName' | 'previousPrimaryName' | 'thaiName' | 'englishName' | 'autoEnglishName'>
>;

/** Removes the partner's keywords from the names of a combo. Saving adds them again. */
function toNameFields(
  {name, nameAutoTranslate}: MenuItem,
  {comboConfig, isComboMenu}: ReturnType<typeof findCombo>,
  isTranslated: boolean,
): NameFields {
  const thaiKeyword = getComboKeyword('th', comboConfig);
  const englishKeyword = getComboKeyword('en', comboConfig);
  const withoutKeywords = (fullName: string | null | undefined, ...keywords: string[]) => {
    let rest = fullName ?? '';
    if (!isComboMenu) return rest;
    for (const keyword of keywords) rest = rest.replace(keyword, '');
    return rest.trimStart();
  };
  const primaryName = withoutKeywords(name.primary, thaiKeyword);
  const fullEnglishName = pickEnglish(name.english, nameAutoTranslate?.english, isTranslated);
  return {
    primaryName: {value: primaryName},
    previousPrimaryName: primaryName,
    thaiName: {value: withoutKeywords(name.thai, thaiKeyword)},
    // An English name that was saved while the app was in Thai may have the Thai keyword.
    englishName: {value: withoutKeywords(fullEnglishName, englishKeyword, thaiKeyword)},
    autoEnglishName: nameAutoTranslate?.english ?? '',
  };
}

const pickEnglish = (
  typed: string | null | undefined,
  automatic: string | null | undefined,
  isTranslated: boolean,
): string => typed || (isTranslated && automatic) || '';

export function toItemForm(item: MenuItem, shop: Shop): FilledForm {
  const combo = findCombo(item, shop);
  const {description, descriptionAutoTranslate} = item;
  return {
    params: {item},
    ...toNameFields(item, combo, shop.isTranslated),
    primaryDescription: {value: description?.primary ?? ''},
    thaiDescription: {value: description?.thai ?? ''},
    englishDescription: {
      value: pickEnglish(description?.english, descriptionAutoTranslate?.english, shop.isTranslated),
    },
    deliveryAvailable: item.deliveryAvailable ?? true,
    onlinePrice: {value: toText(item.price?.exact)},
    selfPickupAvailable: item.selfPickupAvailable,
    selfPickupPrice: {value: toText(item.selfPickupPrice?.exact)},
    offlineAvailable: item.offlineAvailable,
    offlinePrice: {value: toText(item.offlinePrice?.exact)},
    deliveryAllow: {value: item.deliveryAllow ?? true},
    menuGroupIds: {value: item.menuGroupIds},
    photo: {url: item.photo?.smallUrl ?? undefined, id: item.photo?.id},
    recommended: {value: item.recommended},
    properties: {value: item.properties},
    menuMultiChannelPrices: item.multiChannels.map(({id, channelPrice, active, type, name}) => ({
      multiChannelId: id,
      currentPrice: toText(channelPrice),
      active,
      type: type as MultiChannelType,
      name,
    })),
    storeFrontChannelPrice: storeFrontPrice(item),
    hideFromKelvra: {value: item.hideFromKelvra ?? false},
    ...combo,
    isBundleMenu: shop.isBundle(item.name),
    unit: {value: item.unit ?? undefined},
    isMartPharmacy: shop.isPharmacy,
    isPartnerMenu: Boolean(item.partnerMenuItemId),
    ...toDiscountFields(item),
  };
}

const serializeItem = (form: ItemForm) => serializeItemInput(toItemInput(0, 0, form));
const serializeDiscount = ({smpPromotion, smpPromotionDiscountType}: ItemForm) =>
  JSON.stringify([smpPromotion, smpPromotionDiscountType]);

/** True if the form has unsaved changes. A removed discount doesn't count: it was deleted on the server at once. */
export const isItemFormChanged = (openedForm: ItemForm, form: ItemForm) =>
  serializeItem(openedForm) !== serializeItem(form) ||
  (Boolean(form.smpPromotion) && serializeDiscount(openedForm) !== serializeDiscount(form));
