/*
 * Builds the tracking functions for the restaurant info page with one factory. They all send the
 * label `restaurantInfo` and differ in category and, in one case, in action.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/**
 * Returns a function, so importing the module sends nothing; an event goes out when the tracker is
 * called. The tracker takes no arguments, as category and action are already bound.
 */
const createTracker =
  (category: string, action: string = EVENT_ACTION.click) =>
  () =>
    customTrackEvent({ec: category, ea: action, el: 'restaurantInfo'});

export const reviewTracking = createTracker('review');
export const shareTracking = createTracker('share');
export const businessChecklistTracking = createTracker('editBusinessChecklist');
export const viewOnRoamlyTracking = createTracker('viewOnRoamly');
export const viewOnKelvraTracking = createTracker('viewOnKelvra');
export const onEditBasicTracking = createTracker('editBasicInfoIcon');
/**
 * Reports that something was shown, so it replaces the default click action.
 */
export const trackImpressRestaurantPhotosTooltips = createTracker(
  'impressRestaurantPhotosTooltips',
  EVENT_ACTION.impress,
);
export const trackEditRestaurantPhotos = createTracker('editRestaurantPhotos');
export const trackEditRoamlyPhotoBottomSheet = createTracker('editRoamlyPhotoBottomSheet');
export const trackEditKelvraPhotoBottomSheet = createTracker('editKelvraPhotoBottomSheet');

export const trackEditAddress = createTracker('editAddress');
export const trackEditBasicInfo = createTracker('editBasicInfo');
export const trackEditVat = createTracker('editVatSvc');
export const trackEditConvenience = createTracker('editAmentities');
export const trackAddConvenience = createTracker('addAmentities');
