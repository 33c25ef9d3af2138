import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

import type {DeliveryPhotoType} from '../../photos/deliveryPhotos';

// These functions only send analytics events.

const track = (ec: string, ea: string) => customTrackEvent({ec, ea, el: 'coverPhotoGrading'});

export const goodAestheticScore = () => track('goodAestheticScore', EVENT_ACTION.impress);
export const badAestheticScore = () => track('badAestheticScore', EVENT_ACTION.impress);
export const trackGoodPhoto = () => track('useGoodPhoto', EVENT_ACTION.click);
export const changeGoodPhoto = () => track('changeGoodPhoto', EVENT_ACTION.click);
// Events about bad photos have always been sent as "impress", although they report presses.
export const trackBadPhoto = () => track('useBadPhoto', EVENT_ACTION.impress);
export const changeBadPhoto = () => track('changeBadPhoto', EVENT_ACTION.impress);

export const trackEditPhotoRoamlySuccess = (type: DeliveryPhotoType) =>
  customTrackEvent({
    ec: type === 'SQUARE_PROFILE' ? 'editStorePhotoRoamlySuccess' : 'editCoverPhotoRoamlySuccess',
    ea: 'success',
    el: 'restaurantPhoto',
  });
