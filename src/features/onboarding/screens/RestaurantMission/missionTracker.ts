import {customTrackEvent, type TrackingEvent} from '@/base/tracking';

export const trackRestaurantMission = (event: Pick<TrackingEvent, 'ea' | 'c'>) =>
  customTrackEvent({...event, ec: 'restaurantMission', el: 'growthMission'});

export const trackClickRestaurantMission = (event: Pick<TrackingEvent, 'ec' | 'ea' | 'c'>) =>
  customTrackEvent({...event, el: 'growthMission'});
