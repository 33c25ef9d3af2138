import type {RootState} from '@/store/types';

/**
 * Whether the store holds the menu of this business, mostly the one being managed. What is loaded or saved for another
 * one changes nothing there.
 */
export const holdsMenuOf = ({menu, restaurant}: RootState, businessId: number | undefined) =>
  businessId !== undefined && (menu.businessId ?? restaurant.value?.id) === businessId;
