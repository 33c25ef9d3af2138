import {getRemoteConfigValue, useRemoteConfigValue} from '@/config/remoteConfig';
import type {RemoteValues} from '@/config/remoteKeys/all';
import {isCloudKitchenBusiness, useReadyToPickupEnabled} from '@/features/orders/order/cloudKitchen';
import {isThaiLocale} from '@/i18n/i18n';

const inLanguage = ({title, ...header}: RemoteValues['orderInProgessHeader']) => ({
  ...header,
  title: isThaiLocale() ? title.th : title.en,
});

/** Returns the configuration of the banner above the orders in progress. Cloud kitchens have none. */
export function useOrderHeaderInProgressConfig() {
  const enabled = useReadyToPickupEnabled();
  return {enabled, ...inLanguage(useRemoteConfigValue('orderInProgessHeader'))};
}

/** The same for code outside components. */
export const getOrderHeaderInProgressConfig = () => ({
  enabled: !isCloudKitchenBusiness(),
  ...inLanguage(getRemoteConfigValue('orderInProgessHeader')),
});
