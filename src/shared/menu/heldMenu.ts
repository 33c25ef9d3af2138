import type {RootState} from '@/store/types';

/**
 * Whether the store holds the menu of this business, mostly the one being managed. What is loaded or saved for another
 * one changes nothing there.
 */
export const holdsMenuOf = ({menu, restaurant}: RootState, businessId: number | undefined) =>
  businessId !== undefined && (menu.businessId ?? restaurant.value?.id) === businessId;

/** Whether its groups were loaded, too. Who comes by a link can make one before that, which then stands there alone. */
export const holdsGroupsOf = (state: RootState, businessId: number | undefined) =>
  holdsMenuOf(state, businessId) && state.menu.nextGroup !== undefined;
