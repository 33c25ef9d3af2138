import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {useFeatureFlagEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';
import {ALL_BRANCHES} from '@/store/state/branch';

/** Returns true if staff can search for orders by their short number, which is only unambiguous within one branch. */
export function useSearchOrdersByShortIdEnabled(): boolean {
  const isEnabled = useFeatureFlagEnabled('dpq.omx-app.search-orders-by-short-id.allowed-version');
  const isOneShop = useAppSelector(
    ({branch, businessType}) => branch.id !== ALL_BRANCHES && businessType !== BUSINESS_TYPE.CLOUD_KITCHEN,
  );
  return isEnabled && isOneShop;
}
