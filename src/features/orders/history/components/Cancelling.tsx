import {useAppSelector} from '@/store/hooks';
import {Saving} from '@/ui/Saving';

/** Covers the page while the order is being cancelled, or the shop closed because of it. */
export const Cancelling = () => (
  <Saving visible={useAppSelector(({orderDetail, restaurant}) => orderDetail.isFetching || restaurant.isFetching)} />
);
