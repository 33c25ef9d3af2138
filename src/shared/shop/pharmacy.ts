import {useFeatureFlagEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';

const PHARMACIES = 5022;

/** Whether the shop being managed is a grocery shop that sells medicines. */
export function useIsMartPharmacy(): boolean {
  const isWatched = useFeatureFlagEnabled('dpq.omx-app.validate-mart-pharmacy.allowed-version');
  const isPharmacy = useAppSelector(({config, restaurant}) => {
    const id = Number(config.value?.omxConfig.martPharmacyId) || PHARMACIES;
    const {main, all} = restaurant.value?.businessInformation.categories ?? {};
    return [main, ...(all ?? [])].some(category => Number(category?.id) === id);
  });
  return useIsMart() && isWatched && isPharmacy;
}
