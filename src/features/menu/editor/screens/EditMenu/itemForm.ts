import type {EachNamed} from '@/base/eachNamed';
import {getCokeComboCorrectPrefixEnabled} from '@/config/flags';
import {currentLocale, t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {findComboPartner, getComboKeyword} from '@/shared/promotions/combos';
import {DiscountType} from '@/shared/promotions/kinds';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {type MultiChannelType, StoreFrontChannel} from '../../../channels/channelTypes';
import {serializeItemInput, toItemInput} from '../../itemInput';
import type {EditMenuPage, MenuMultiChannelPrice} from '../../state/editMenuPage';

type Shop = {
  partners: PartnerComboConfig[] | undefined;
  groups: MenuGroup[];
  /** Whether an item without an English name has the platform's. */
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

/** A partner's combo has the partner's word in its name, and lies in the partner's group. */
function findCombo({name, menuGroupIds}: MenuItem, {partners, groups}: Shop) {
  const comboConfig = findComboPartner(name.primary, partners);
  const language = getCokeComboCorrectPrefixEnabled() ? 'th' : currentLocale();
  const groupName = comboConfig?.keywordMenuGroup?.[language];
  const group = groups.find(candidate => candidate.name.primary === groupName);
  return {comboConfig, isComboMenu: Boolean(group && menuGroupIds.includes(group.id))};
}

/** The discount of the item that runs, or the one that is to start. */
export const getItemDiscount = (
  item: Pick<MenuItem, 'appliedSelfMenuPromotion' | 'incomingSelfMenuPromotion'> | undefined,
) => item?.appliedSelfMenuPromotion ?? item?.incomingSelfMenuPromotion ?? undefined;

/** Servers name the kind of a discount, or send its number. */
export const toDiscountType = ({discountType}: {discountType: string | number}) =>
  discountType === DiscountType.Percentage || discountType === 1 ? DiscountType.Percentage : DiscountType.Amount;

type ShownDiscount = EachNamed<Pick<EditMenuPage, 'smpPromotion' | 'smpPromotionDiscountType' | 'incomingSMP'>>;

function fillDiscount(item: MenuItem): ShownDiscount {
  const discount = getItemDiscount(item);
  if (!discount) return {smpPromotion: undefined, smpPromotionDiscountType: undefined, incomingSMP: undefined};
  const {discountAmount, startDate, endDate, noExpired} = discount;
  return {
    smpPromotion: {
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

/** All but what the form shows by itself. */
type FilledForm = EachNamed<
  Omit<
    EditMenuPage,
    'formerEnglish' | 'smpPromotionError' | 'salesChannelErrorMessage' | 'visibleMultiChannelDescriptionModal'
  >
>;

/** The editor's form as it opens for an item. */
export function toItemForm(item: MenuItem, shop: Shop): FilledForm {
  const {comboConfig, isComboMenu} = findCombo(item, shop);
  const thaiKeyword = getComboKeyword('th', comboConfig);
  const englishKeyword = getComboKeyword('en', comboConfig);
  /** Without the partner's words, which are put back when it is saved. */
  const withoutKeywords = (fullName: string | null | undefined, ...keywords: string[]) => {
    let rest = fullName ?? '';
    if (!isComboMenu) return rest;
    for (const keyword of keywords) rest = rest.replace(keyword, '');
    return rest.trimStart();
  };
  const pickEnglish = (typed?: string | null, automatic?: string | null) =>
    typed || (shop.isTranslated && automatic) || '';

  const {name, description, nameAutoTranslate, descriptionAutoTranslate} = item;
  return {
    params: {item},
    primaryName: {value: withoutKeywords(name.primary, thaiKeyword)},
    previousPrimaryName: withoutKeywords(name.primary, thaiKeyword),
    thaiName: {value: withoutKeywords(name.thai, thaiKeyword)},
    englishName: {
      value: withoutKeywords(pickEnglish(name.english, nameAutoTranslate?.english), englishKeyword, thaiKeyword),
    },
    autoEnglishName: nameAutoTranslate?.english ?? '',
    primaryDescription: {value: description?.primary ?? ''},
    thaiDescription: {value: description?.thai ?? ''},
    englishDescription: {value: pickEnglish(description?.english, descriptionAutoTranslate?.english)},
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
    menuMultiChannelPrices: item.multiChannels.map(({id, channelPrice, active, type, name: channel}) => ({
      multiChannelId: id,
      currentPrice: toText(channelPrice),
      active,
      type: type as MultiChannelType,
      name: channel,
    })),
    storeFrontChannelPrice: storeFrontPrice(item),
    hideFromKelvra: {value: item.hideFromKelvra ?? false},
    isComboMenu,
    comboConfig,
    isBundleMenu: shop.isBundle(name),
    unit: {value: item.unit ?? undefined},
    isMartPharmacy: shop.isPharmacy,
    isPartnerMenu: Boolean(item.partnerMenuItemId),
    ...fillDiscount(item),
  };
}

const serializeItem = (page: EditMenuPage) => serializeItemInput(toItemInput(0, 0, page));
const serializeDiscount = ({smpPromotion, smpPromotionDiscountType}: EditMenuPage) =>
  JSON.stringify([smpPromotion, smpPromotionDiscountType]);

/** Whether there is something to save. A discount that is gone was removed on the server already. */
export const isChanged = (before: EditMenuPage, page: EditMenuPage) =>
  serializeItem(before) !== serializeItem(page) ||
  (Boolean(page.smpPromotion) && serializeDiscount(before) !== serializeDiscount(page));
