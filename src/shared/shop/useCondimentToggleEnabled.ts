import {useAppSelector} from '@/store/hooks';

/** Whether the shop has the two options of its own, for condiments and cutlery. The server says null where it hasn't. */
export const useCondimentToggleEnabled = () =>
  useAppSelector(({restaurant}) => restaurant.value?.businessSetting?.condiment !== null);
