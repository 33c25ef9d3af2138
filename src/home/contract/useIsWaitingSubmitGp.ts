import {isWaitingSubmitGp} from '@/shared/shop/isWaitingSubmitGp';
import {useAppSelector} from '@/store/hooks';

export const useIsWaitingSubmitGp = () =>
  useAppSelector(({restaurant, ePayment}) => isWaitingSubmitGp(restaurant.value, ePayment.value.gpContract));
