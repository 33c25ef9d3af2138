import {useRestaurantPart} from '@/store/useRestaurant';

/** Whether the shop has the two options of its own, for condiments and cutlery. The server says null where it hasn't. */
export const useCondimentToggleEnabled = () => useRestaurantPart(shop => shop?.businessSetting?.condiment !== null);
