import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const tell =
  (ec: string, ea: string = EVENT_ACTION.click) =>
  () =>
    customTrackEvent({ec, ea, el: 'restaurantInfo'});

export const reviewTracking = tell('review');
export const shareTracking = tell('share');
export const businessChecklistTracking = tell('editBusinessChecklist');
export const viewOnRoamlyTracking = tell('viewOnRoamly');
export const viewOnKelvraTracking = tell('viewOnKelvra');
export const onEditBasicTracking = tell('editBasicInfoIcon');
export const trackImpressRestaurantPhotosTooltips = tell('impressRestaurantPhotosTooltips', EVENT_ACTION.impress);
export const trackEditRestaurantPhotos = tell('editRestaurantPhotos');
export const trackEditRoamlyPhotoBottomSheet = tell('editRoamlyPhotoBottomSheet');
export const trackEditKelvraPhotoBottomSheet = tell('editKelvraPhotoBottomSheet');

export const trackEditAddress = tell('editAddress');
export const trackEditBasicInfo = tell('editBasicInfo');
export const trackEditVat = tell('editVatSvc');
export const trackEditConvenience = tell('editAmentities');
export const trackAddConvenience = tell('addAmentities');
