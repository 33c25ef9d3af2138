import {useFeatureFlagEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useRestaurantPart} from '@/store/useRestaurant';

/** Default id of the category for pharmacies. */
const DEFAULT_PHARMACY_CATEGORY = 5022;

/** True if the screen's shop is a mart (grocery shop) that sells medicines. */
export function useIsMartPharmacy(): boolean {
  const isEnabled = useFeatureFlagEnabled('dpq.omx-app.validate-mart-pharmacy.allowed-version');
  const id = useAppSelector(({config}) => Number(config.value?.omxConfig.martPharmacyId) || DEFAULT_PHARMACY_CATEGORY);
  const isPharmacy = useRestaurantPart(shop => {
    const {main, all} = shop?.businessInformation.categories ?? {};
    return [main, ...(all ?? [])].some(category => Number(category?.id) === id);
  });
  return useIsMart() && isEnabled && isPharmacy;
}
