import {useRestaurantPart} from '@/store/useRestaurant';

/** True if the shop can switch condiments and cutlery separately. Otherwise the server sends null. */
export const useCondimentToggleEnabled = () => useRestaurantPart(shop => shop?.businessSetting?.condiment !== null);
