import {useAppSelector} from '@/store/hooks';

/** The business of the open order; nothing when it isn't one of the user's. */
export const useOrderRestaurant = () => useAppSelector(state => state.ui.orderDetailPage.restaurant);
