import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useShopServices} from '@/shared/shop/useShopServices';
import {useIsFetchoGPEnabled, useLoadContracts} from '@/store/gpContracts';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';

/** True if the shop has a contract for self-pickup, even while the service is switched off. */
export function useIsPickupEligible(): boolean {
  const isMart = useIsMart();
  const hasContract = useIsFetchoGPEnabled();
  return !isMart && hasContract === true;
}

/** True if customers can order for self-pickup at the managed shop. The page has to call `useLoadPickupSettings`. */
export function useSellsSelfPickup(): boolean {
  const isPickupEligible = useIsPickupEligible();
  const isOn = useAppSelector(({omxService}) => omxService.value?.pickupAvailable === true);
  return isPickupEligible && isOn;
}

/** True if customers surely can't order for self-pickup. Until that is loaded, `useSellsSelfPickup` is false, too. */
export function useLacksPickup(): boolean {
  const isMart = useIsMart();
  const hasContract = useIsFetchoGPEnabled();
  const isOff = useAppSelector(({omxService}) => omxService.value?.pickupAvailable === false);
  return isMart || hasContract === false || isOff;
}

/** Loads whether the shop sells for self-pickup. Call this once in a page with prices, and not in each row. */
export function useLoadPickupSettings() {
  const {load, hasFailed} = useShopServices(useIsPickupEligible());
  useRetryOnReconnect(load, hasFailed);
  const retryContracts = useLoadContracts();
  useRetryOnReconnect(() => void retryContracts?.(), retryContracts !== undefined);
}
