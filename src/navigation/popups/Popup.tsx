import {useEffect} from 'react';

import {useFrontRouteKey} from '@/base/useFrontRouteKey';
import {useCampaignPenetrationEnabled} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';
import {selectAskedPopup, selectQueuedPopup} from '@/store/state/popup';
import {ErrorBoundary} from '@/ui/ErrorBoundary';
import {pinPopups} from './pinPopups';
import {CloseCurrentPopup, popupRegistry} from './popupRegistry';

/** Shows the popups that `actionsPopup` has queued, one at a time. A popup that the user has opened comes first. */
export function Popup() {
  // The flag also pins popups to their screens.
  const arePopupsPinned = useCampaignPenetrationEnabled();
  const frontRouteKey = useFrontRouteKey();
  const name = useAppSelector(state => selectAskedPopup(state, frontRouteKey) ?? selectQueuedPopup(state));

  useEffect(() => (arePopupsPinned ? pinPopups() : undefined), [arePopupsPinned]);

  if (!name) return null;
  const CurrentPopup = popupRegistry[name];
  return (
    <ErrorBoundary key={name} fallback={<CloseCurrentPopup />}>
      <CurrentPopup />
    </ErrorBoundary>
  );
}
