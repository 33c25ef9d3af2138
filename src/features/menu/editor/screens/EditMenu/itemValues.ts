import type {FieldGroups} from '@/base/mergeChanges';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import type {Business} from '@/store/business';
import type {RootState} from '@/store/types';
import {toItemInput} from '../../itemInput';
import {mutateComboMenu} from '../../itemNames';
import type {ItemForm} from '../../state/editMenuPage';
import {toDiscountTerms} from './discountInput';
import {toItemForm} from './itemForm';

// Another device may change an item while the item editor is open. So saving compares three versions: the opened item,
// the form, and the newest item on the server. For this, each version is written as `ItemValues`: the values that the
// form sends, or would send if that item had filled it.

/** Returns the input to send. The name of a combo gets the partner's keyword. */
export function toSentInput(userId: number, shop: Business, form: ItemForm): UpdateMenuInput {
  const input = toItemInput(userId, shop.businessInformation.id, form);
  return form.isComboMenu ? mutateComboMenu(input, form.comboConfig) : input;
}

/** `photo`: the id of an uploaded photo, or of one from the platform's library. */
export function valuesOfForm(userId: number, shop: Business, form: ItemForm) {
  const {menu, channels} = toSentInput(userId, shop, form);
  const {photoId, selectedDefaultPhotoId, ...values} = menu;
  const photo = selectedDefaultPhotoId ?? photoId;
  return {...values, photo, channels, discount: toDiscountTerms(form)};
}
type ItemValues = ReturnType<typeof valuesOfForm>;

/** Returns the two fields of the request for `photo`. */
export function toPhotoFields(photo: ItemValues['photo'], form: ItemForm) {
  const isLibraryPhoto = photo === form.photo.selectedDefaultPhotoId;
  return {
    photoId: isLibraryPhoto ? undefined : photo,
    selectedDefaultPhotoId: isLibraryPhoto ? photo : undefined,
  };
}

/** Returns what this form would send if it had been filled with `item`. */
export function valuesOfItem(
  item: MenuItem,
  userId: number,
  shop: Business,
  form: ItemForm,
  {menu, partnerPromotion}: RootState,
): ItemValues {
  const filled = toItemForm(item, {
    partners: partnerPromotion.value,
    groups: menu.value.groups,
    isTranslated: getExpatTranslationEnabled(),
    isPharmacy: form.isMartPharmacy,
    isBundle: () => form.isBundleMenu,
  });
  return valuesOfForm(userId, shop, {...form, ...filled});
}

/**
 * Groups that are saved together: the parts of `unit`, and a discount with the prices that it lowers. If staff change
 * one part, the whole group is sent as in the form.
 */
export const fieldGroups: FieldGroups<ItemValues> = [['unit'], ['discount', 'price', 'selfPickupPrice']];
