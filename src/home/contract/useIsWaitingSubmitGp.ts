import {isWaitingSubmitGp} from '@/shared/shop/isWaitingSubmitGp';
import {useAppSelector} from '@/store/hooks';

/** True if the shop has a commission (GP) contract that isn't in force yet. */
export const useIsWaitingSubmitGp = () =>
  useAppSelector(({restaurant, ePayment}) => isWaitingSubmitGp(restaurant.value, ePayment.value.gpContract));
