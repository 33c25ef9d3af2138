import {useAppSelector} from '@/store/hooks';

/** Returns the business of the open order. Undefined if the user doesn't have that business. */
export const useOrderRestaurant = () => useAppSelector(state => state.ui.orderDetailPage.restaurant);
