import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useServices} from '@/shared/shop/useServices';
import {useContractsRetry, useIsFetchoGPEnabled} from '@/store/gpContracts';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';

/** Whether the shop could sell for self-pickup, be it that the service is switched off. */
export function useIsPickupEligible(): boolean {
  const isMart = useIsMart();
  const hasContract = useIsFetchoGPEnabled();
  return !isMart && hasContract === true;
}

/** Whether customers can order for self-pickup at the managed shop. The page of a row has it loaded: `useLoadPickupSettings`. */
export function useSellsSelfPickup(): boolean {
  const isPickupEligible = useIsPickupEligible();
  const isOn = useAppSelector(({omxService}) => omxService.value?.pickupAvailable === true);
  return isPickupEligible && isOn;
}

/** Whether customers surely can't order for self-pickup at the managed shop: nobody is told so before that is known. */
export function useLacksPickup(): boolean {
  const isMart = useIsMart();
  const hasContract = useIsFetchoGPEnabled();
  const isOff = useAppSelector(({omxService}) => omxService.value?.pickupAvailable === false);
  return isMart || hasContract === false || isOff;
}

/** For pages with prices: asks once for all of them, and only where self-pickup can be sold. */
export function useLoadPickupSettings() {
  const {load, hasFailed} = useServices(useIsPickupEligible());
  useRetryOnReconnect(load, hasFailed);
  const retryContracts = useContractsRetry();
  useRetryOnReconnect(() => void retryContracts?.(), retryContracts !== undefined);
}
