/*
 * Sends the tracking events of the restaurant photo page. The click functions go through one
 * helper, so they differ only in their `ec` value. The impression event is built separately, with
 * `restaurantPhoto` as `ec` instead of `el`.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

import {EHeaderTab} from '../state/restaurantPhoto';

const clickOnPhotoPage = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'restaurantPhoto'});

/**
 * Sends nothing for a tab that is neither Roamly nor Kelvra.
 */
export function trackClickHeaderTab(tab: string) {
  if (tab === EHeaderTab.Roamly) clickOnPhotoPage('changeToRoamlyPhotoHeaderTab');
  if (tab === EHeaderTab.Kelvra) clickOnPhotoPage('changeToKelvraPhotoHeaderTab');
}

export const trackViewTipsTakingRoamlyPhoto = () => clickOnPhotoPage('viewTipsTakingRoamlyPhoto');
export const trackViewTipsTakingKelvraPhoto = () => clickOnPhotoPage('viewTipsTakingKelvraPhoto');
export const trackEditStorePhotoRoamly = () => clickOnPhotoPage('editStorePhotoRoamly');
export const trackEditCoverPhotoRoamly = () => clickOnPhotoPage('editCoverPhotoRoamly');
export const trackEditStorePhotoKelvra = () => clickOnPhotoPage('editStorePhotoKelvra');
export const trackEditStorePhotoKelvraSuccess = () => clickOnPhotoPage('editStorePhotoKelvraSuccess');

/** The event sends the URLs of the photos as their ids. */
export const trackImpressRestaurantPhoto = ({
  photoUrl,
  coverPhotoUrl,
}: {
  /**
   * Both addresses may be missing. The event is sent all the same, with null or undefined as the
   * id.
   */
  photoUrl?: string | null;
  coverPhotoUrl?: string | null;
}) =>
  customTrackEvent({
    ec: 'restaurantPhoto',
    ea: EVENT_ACTION.impress,
    el: 'photoImprove',
    c: {restaurantPhotoId: photoUrl, coverPhotoId: coverPhotoUrl},
  });
