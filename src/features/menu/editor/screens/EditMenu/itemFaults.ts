import {hasEqualContent} from '@/base/mergeChanges';
import {isVersionAllowed} from '@/base/version';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import {validateSmpForm} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {toItemInput} from '../../itemInput';
import {namesToSend} from '../../itemNames';
import {nameFault} from '../../nameFault';
import type {ItemForm} from '../../state/editMenuPage';
import {toWholeDays} from './discountInput';
import {type Marks, markPrices, type PriceRules} from './priceFaults';

export type ShopRules = PriceRules & {
  isMart: boolean;
  /** The item then counts as one with a photo. */
  isPhotoUploading?: boolean;
  /** The group of recommended items, which the platform fills. An item also needs another group. */
  recommendedGroupId?: string;
};

type Item = UpdateMenuInput['menu'];

/**
 * Checks whether the item can be saved. `marks`: the wrong fields with their error messages, except for invalid names,
 * which `ItemNameField` and `TranslatedNames` mark.
 * - A name and a group are always required. `markProduct` checks what only grocery shops need.
 * - Names, prices and discounts that haven't changed since the editor opened are valid. But if staff switch on
 *   delivery, self-pickup or dine-in, the prices are checked again.
 */
export function findFaults(
  input: UpdateMenuInput,
  form: ItemForm,
  shop: ShopRules,
  openedForm?: ItemForm,
): {isValid: boolean; marks: Marks} {
  const {menu: item} = input;
  const openedInput = openedForm?.params?.item && toItemInput(0, 0, openedForm);
  const marks: Marks = {
    ...(shop.isMart && markProduct(item, form, shop)),
    ...markMissingName(item, form, shop),
    ...markPrices(input, form, shop, openedInput),
    ...markMissingGroup(item, form, shop),
    ...markDiscount(form, openedForm),
  };
  return {isValid: Object.keys(marks).length === 0 && !hasNameFault(form, openedForm), marks};
}

function markProduct(item: Item, form: ItemForm, {isPhotoUploading}: ShopRules): Marks {
  const marks: Marks = {};
  const needsUnit = isVersionAllowed(String(getRemoteConfigValue('martUnitAllowVersion')));
  const hasPhoto = item.photoId || item.selectedDefaultPhotoId || isPhotoUploading;
  if (!hasPhoto) marks.photo = {...form.photo, errorMessage: t('martMenu.requiredImage')};
  if (needsUnit && !item.unit) marks.unit = {...form.unit, errorMessage: t('martMenu.requiredUnit')};
  return marks;
}

function markMissingName({name}: Item, {primaryName}: ItemForm, {isMart}: ShopRules): Marks {
  if (name.primary) return {};
  const errorMessage = t(isMart ? 'martMenu.error_menu_name_required' : 'menu.error_menu_name_required');
  return {primaryName: {...primaryName, errorMessage}};
}

function markMissingGroup(item: Item, {menuGroupIds}: ItemForm, {recommendedGroupId}: ShopRules): Marks {
  const needsOwnGroup = isFeatureFlagEnabled('dpq.omx-app.menu-validate-select-menu-group.allowed-version');
  const isInGroup = item.menuGroupIds?.some(id => !needsOwnGroup || String(id) !== recommendedGroupId);
  if (isInGroup) return {};
  return {menuGroupIds: {...menuGroupIds, errorMessage: `*${t('menu.error_add_groups_required')}`}};
}

const discountFieldsOf = ({smpPromotion, smpPromotionDiscountType, onlinePrice, selfPickupPrice}: ItemForm) => [
  smpPromotion,
  smpPromotionDiscountType,
  onlinePrice.value,
  selfPickupPrice.value,
];

function markDiscount(form: ItemForm, openedForm: ItemForm | undefined): Marks {
  const {onlinePrice, selfPickupPrice, smpPromotion, smpPromotionDiscountType} = form;
  const isUnchanged = openedForm && hasEqualContent(discountFieldsOf(form), discountFieldsOf(openedForm));
  if (!smpPromotion || isUnchanged) return {};
  const {hasErrors, errors} = validateSmpForm({
    ...toWholeDays(smpPromotion),
    noExpired: smpPromotion.noExpired.value,
    discount: smpPromotion.discount,
    discountType: smpPromotionDiscountType,
    originalPrice: Number(onlinePrice.value),
    selfPickupPrice: selfPickupPrice.value === '' ? undefined : Number(selfPickupPrice.value),
  });
  return hasErrors ? {smpPromotionError: errors} : {};
}

function hasNameFault(form: ItemForm, openedForm?: ItemForm) {
  const names = namesToSend(form);
  const openedNames = openedForm && namesToSend(openedForm);
  return (['primary', 'english', 'thai'] as const).some(language =>
    nameFault(names[language], openedNames?.[language]),
  );
}
