import {isE2E} from '@/base/build';
import {dateLib} from '@/i18n/dates';
import {useIsFetchoGPEnabled} from '@/store/gpContracts';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import type {StorageState} from '@/store/storageState';
import {useRestaurantId} from '@/store/useRestaurant';

type Seen = StorageState['showFetchoIntroBottomSheet'][number];

const INTRODUCTION_DAYS = 7;

/** True until the user closes the introduction, then once a day for a week. False after "Don't show again". */
export function isIntroDue(seen: Omit<Seen, 'restaurantId'> | undefined, now = dateLib()): boolean {
  if (!seen) return true;
  if (seen.notShowAgain) return false;
  const first = dateLib(seen.firstSeenDate ?? null);
  const last = dateLib(seen.lastSeenDate ?? null);
  if (!first.isValid() || !last.isValid()) return true;
  return !last.isSame(now, 'day') && now.diff(first, 'day') <= INTRODUCTION_DAYS;
}

/** Doesn't check the shop's contract. */
function useShouldShowBottomSheet(): boolean {
  const id = useRestaurantId();
  const isMart = useIsMart();
  const seen = useAppSelector(({storage}) =>
    storage.showFetchoIntroBottomSheet.find(({restaurantId}) => restaurantId === id),
  );
  return Boolean(id) && !isMart && isIntroDue(seen);
}

/** True if the introduction of self-pickup is due in the shop of the screen. */
export function useEnabledFetchoIntroBottomSheet(): boolean {
  const isDue = useShouldShowBottomSheet();
  const hasContract = useIsFetchoGPEnabled() === true;
  return hasContract && isDue && !isE2E();
}
