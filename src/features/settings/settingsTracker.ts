/*
 * Builds the analytics calls for the settings rows once, when the module loads, and shares them as
 * ready functions without parameters. Two factories make them: one for events with a category, a
 * label and a fixed click action, the other for events that have just a name.
 */
import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';

/**
 * The first call only fixes the two texts, and nothing is sent until the returned function runs:
 * `trackSupport()` sends `ec: 'helpCenter'` and `el: 'helpCenter'`.
 */
const clickTracker = (category: string, label: string) => () =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: label});

/**
 * The returned function takes no parameters, so a press event handed to it never reaches
 * `trackEvent`.
 */
const eventTracker = (name: string) => () => trackEvent(name);

/**
 * Tracks the presses on rows of the settings. Call it before the row opens its page, since the events name the screen
 * in front.
 */
export const settingsTracker = {
  trackBasicInfo: clickTracker('editDetails', 'manageBranch'),
  trackWorkingHour: clickTracker('editWorkingHours', 'editHours'),
  trackServiceSetting: clickTracker('serviceSetting', 'service'),
  trackRewardCard: eventTracker('reward_pressed'),
  trackContract: clickTracker('allContract', 'restaurantInfo'),
  trackAcceptedOrderSetting: clickTracker('acceptOrderSettingButton', 'acceptOrderSetting'),
  trackReportEmail: eventTracker('report_email_pressed'),
  trackBankAccountInfo: clickTracker('bankAccountInfo', 'bankAccountInfo'),
  trackAccount: eventTracker('account_pressed'),
  trackEmployee: clickTracker('employeeSetting', 'employeeSetting'),
  trackReceipt: clickTracker('receiptSetting', 'receiptSetting'),
  trackNotification: clickTracker('notificationSoundSetting', 'notificationSoundSetting'),
  trackSupport: clickTracker('helpCenter', 'helpCenter'),
  trackAutoCallSetting: clickTracker('autoCallSetting', 'settings'),
  trackTermCondition: eventTracker('term_pressed'),
  trackFeedBack: eventTracker('feedback_pressed'),
  trackRateApp: eventTracker('rate_pressed'),
};
