import {getRemoteConfigValue} from '@/config/remoteConfig';
import {useIsMart} from '@/store/mart';

/** True if the shop may add a service charge. For marts (grocery shops), the remote configuration decides. */
export function useIsServiceChargeAvailable(): boolean {
  const isMart = useIsMart();
  return !isMart || getRemoteConfigValue('serviceChargeWarningMart').isShowServiceCharge === true;
}
