/*
 * Sends the tracking events of photo grading and of edited photos through customTrackEvent,
 * without keeping any state.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

import type {DeliveryPhotoType} from '../../photos/deliveryPhotos';

const track = (ec: string, ea: string) => customTrackEvent({ec, ea, el: 'coverPhotoGrading'});

export const gradingTracker = {
  goodAestheticScore: () => track('goodAestheticScore', EVENT_ACTION.impress),
  badAestheticScore: () => track('badAestheticScore', EVENT_ACTION.impress),
  trackGoodPhoto: () => track('useGoodPhoto', EVENT_ACTION.click),
  changeGoodPhoto: () => track('changeGoodPhoto', EVENT_ACTION.click),
  // Events about bad photos have always been sent as "impress", although they report presses.
  trackBadPhoto: () => track('useBadPhoto', EVENT_ACTION.impress),
  changeBadPhoto: () => track('changeBadPhoto', EVENT_ACTION.impress),
  // Bypasses track because its label and action differ. A type other than SQUARE_PROFILE is
  // reported as a cover photo, so a further photo type would need its own case here.
  trackEditPhotoRoamlySuccess: (type: DeliveryPhotoType) =>
    customTrackEvent({
      ec: type === 'SQUARE_PROFILE' ? 'editStorePhotoRoamlySuccess' : 'editCoverPhotoRoamlySuccess',
      ea: 'success',
      el: 'restaurantPhoto',
    }),
};
