import {useAppSelector} from '@/store/hooks';
import {Saving} from '@/ui/Saving';

/** Covers its page while the order is being cancelled, or its shop closed for that. */
export const Cancelling = () => (
  <Saving visible={useAppSelector(({orderDetail, restaurant}) => orderDetail.isFetching || restaurant.isFetching)} />
);
