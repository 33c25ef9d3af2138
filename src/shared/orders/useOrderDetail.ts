import {useAppSelector} from '@/store/hooks';

/** Returns the order whose page is open. */
export const useOrderDetail = () => useAppSelector(state => state.orderDetail.value);
