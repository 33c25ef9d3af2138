import type {CreateMenuInput} from '@/services/graphql/types.generated';
import {isValidName, sanitizeName} from '@/shared/menu/names';

/** The first item of a shop, as its form holds it. */
export type FirstItem = {
  name: string;
  price: string;
  description: string;
  /** The ids (`gid`) of its groups. */
  menuGroupIds: string[];
  /** As it shows on the device, and as the server knows it. */
  photo?: {uri: string; id: string};
};

export const noItem: FirstItem = {name: '', price: '', description: '', menuGroupIds: []};

/** What the form still lacks. Only grocery shops need a photo. */
export function findFaults({name, price, menuGroupIds, photo}: FirstItem, isMart: boolean) {
  const sentName = sanitizeName(name);
  return {
    empty: sentName === '',
    emojiName: !isValidName(sentName),
    price: !(Number(price) > 0),
    menuGroup: menuGroupIds.length === 0,
    image: isMart && !photo,
  };
}

export const toInput = (item: FirstItem, userId: number, restaurantId: number): CreateMenuInput => ({
  userId,
  menu: {
    restaurantId,
    name: {primary: sanitizeName(item.name)},
    description: {primary: sanitizeName(item.description)},
    price: Number(item.price),
    recommended: false,
    deliveryAvailable: true,
    outOfStock: false,
    photoId: item.photo?.id,
    hideFromKelvra: false,
    menuGroupIds: item.menuGroupIds,
    propertyIds: [],
  },
  channels: [],
});
