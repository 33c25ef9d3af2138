import {getRemoteConfigValue} from '@/config/remoteConfig';
import {useIsMart} from '@/store/mart';

/** Whether the shop may have a service charge: grocery shops only while the platform lets them. */
export function useIsServiceChargeAvailable(): boolean {
  const isMart = useIsMart();
  return !isMart || getRemoteConfigValue('serviceChargeWarningMart').isShowServiceCharge === true;
}
