import type {CreateMenuInput} from '@/services/graphql/types.generated';
import {isValidName, sanitizeName} from '@/shared/menu/names';

/** The form for a shop's first menu item. */
export type FirstItem = {
  name: string;
  price: string;
  description: string;
  /** The ids (`gid`) of its groups. */
  menuGroupIds: string[];
  /** `uri`: the file on the device. `id`: the uploaded photo on the server. */
  photo?: {uri: string; id: string};
};

export const noItem: FirstItem = {name: '', price: '', description: '', menuGroupIds: []};

/** Returns which inputs are missing or invalid. `empty`: no name. `image`: no photo, which only grocery shops need. */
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

/** True for each input that is missing or invalid. `empty`: no name. `taken`: another item has the name. */
export type Faults = Partial<ReturnType<typeof findFaults>> & {taken?: boolean};

export const toItemInput = (item: FirstItem, userId: number, restaurantId: number): CreateMenuInput => ({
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
