import {useIsFocused} from '@react-navigation/native';

import {useWhitelistNovateLoadingEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';

/** Whether the home waits for something that its user should wait for, too. */
export function useIsLoading(): boolean {
  const isFocused = useIsFocused();
  const waitsForContract = useWhitelistNovateLoadingEnabled();
  const isBusy = useAppSelector(
    ({restaurant, chain, restaurantDelivery, ePayment}) =>
      restaurant.isFetching ||
      chain.isFetching ||
      restaurantDelivery.isFetching ||
      (waitsForContract && ePayment.isGpContractVersionFetching),
  );
  return isBusy && isFocused;
}
