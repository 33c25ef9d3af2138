import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

export const trackClickDeliverySwitch = (deliveryStatus: string) =>
  customTrackEvent({ec: 'deliverySwitch', ea: EVENT_ACTION.click, c: {deliveryStatus}});

/** `layer`: the sheet or the alert that has opened. */
export const trackImpressDeliverySwitchAlertBottomsheet = (layer: string) =>
  customTrackEvent({ec: 'deliverySwitch', ea: EVENT_ACTION.impress, c: {layer}});

export const trackClickDeliverySwitchAlertButton = (category: string) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click});

/** A choice in the sheet. `lastDay`: of a closing. */
export const trackClickDeliverySwitchAlertBottomsheet = (category: string, lastDay?: string) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, c: {settingPeriod: lastDay}});
