/*
 * Converts the editor's form into the input of a save, and such an input into a text for
 * comparison. Typed texts become numbers or sanitized names here, while values that the form
 * doesn't hold, such as the id, are carried over from the edited item.
 */
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {WholeItem} from '@/shared/menu/menuRecords';
import {sanitizeName} from '@/shared/menu/names';
import {namesToSend} from './itemNames';
import type {ItemForm} from './state/editMenuPage';

/**
 * Keeps "no price" apart from "free": "" gives undefined and "0" gives 0, whereas `Number('')`
 * alone would give 0 for both.
 */
const optionalPrice = (text: string) => (text === '' ? undefined : Number(text));

/** Returns the input that saves the item in the form. Without an id, the item is new. */
export function toItemInput(userId: number, restaurantId: number, form: ItemForm): UpdateMenuInput {
  // Undefined for a new item. Its id, VAT setting and status then stay undefined, and it counts as
  // in stock.
  const item = form.params?.item;
  const unit = form.unit.value;
  // The group ids are copied before sorting, since `sort` would reorder the form's own array.
  // Sorted, the selections "b, a" and "a, b" serialize to the same text.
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
