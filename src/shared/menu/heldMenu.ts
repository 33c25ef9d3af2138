import type {RootState} from '@/store/types';

/**
 * True if the store holds the menu of this shop. It holds one menu only: the managed shop's, or another one while a
 * picker shows it. Responses for other shops must not change it.
 */
export const holdsMenuOf = ({menu, restaurant}: RootState, businessId: number | undefined) =>
  businessId !== undefined && (menu.businessId ?? restaurant.value?.id) === businessId;

/**
 * True if the store holds the menu of this shop, and its groups are loaded. Before that, it can hold a single group
 * that staff have just created.
 */
export const holdsGroupsOf = (state: RootState, businessId: number | undefined) =>
  holdsMenuOf(state, businessId) && state.menu.nextGroup !== undefined;
