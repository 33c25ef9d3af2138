import {useWhitelistNovateLoadingEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';

/** Whether the home waits for an answer that may open another page. */
export function useIsOpening(): boolean {
  const waitsForContract = useWhitelistNovateLoadingEnabled();
  return useAppSelector(
    ({restaurantDelivery, ePayment}) =>
      restaurantDelivery.isFetching || (waitsForContract && ePayment.isGpContractVersionFetching),
  );
}
