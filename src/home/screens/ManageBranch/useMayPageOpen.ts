import {useWhitelistNovateLoadingEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';

/** True during a request whose response may open another page. */
export function useMayPageOpen(): boolean {
  const waitsForContract = useWhitelistNovateLoadingEnabled();
  return useAppSelector(
    ({restaurantDelivery, ePayment}) =>
      restaurantDelivery.isFetching || (waitsForContract && ePayment.isGpContractVersionFetching),
  );
}
