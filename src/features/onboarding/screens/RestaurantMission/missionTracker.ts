import {customTrackEvent, type TrackingEvent} from '@/base/tracking';

/** Tracks what happens to the page as a whole, such as its opening. */
export const trackRestaurantMission = (event: Pick<TrackingEvent, 'ea' | 'c'>) =>
  customTrackEvent({...event, ec: 'restaurantMission', el: 'growthMission'});

/** Tracks a press on the page. `ec` names the button. */
export const trackClickRestaurantMission = (event: Pick<TrackingEvent, 'ec' | 'ea' | 'c'>) =>
  customTrackEvent({...event, el: 'growthMission'});
