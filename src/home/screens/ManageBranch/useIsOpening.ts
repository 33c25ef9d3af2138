import {useWhitelistNovateLoadingEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';

/** True while a request runs whose response may open another page. The home shows a spinner meanwhile. */
export function useIsOpening(): boolean {
  const waitsForContract = useWhitelistNovateLoadingEnabled();
  return useAppSelector(
    ({restaurantDelivery, ePayment}) =>
      restaurantDelivery.isFetching || (waitsForContract && ePayment.isGpContractVersionFetching),
  );
}
