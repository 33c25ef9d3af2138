import {getRemoteConfigValue} from '@/config/remoteConfig';
import {useIsMart} from '@/store/mart';

/** For marts (grocery shops), the remote configuration decides. */
export function useIsServiceChargeAvailable(): boolean {
  const isMart = useIsMart();
  return !isMart || getRemoteConfigValue('serviceChargeWarningMart').isShowServiceCharge === true;
}
