import {useIsFocused} from '@react-navigation/native';

import {useAppSelector} from '@/store/hooks';

/** Whether the home waits for something that its user should wait for, too. */
export function useIsLoading(): boolean {
  const isFocused = useIsFocused();
  const isBusy = useAppSelector(
    ({restaurant, chain, restaurantDelivery}) =>
      restaurant.isFetching || chain.isFetching || restaurantDelivery.isFetching,
  );
  return isBusy && isFocused;
}
