import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';

const entry = (category: string, label: string) => () =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: label});

const pressed = (name: string) => () => trackEvent(name);

/** One report for each entry of the settings, sent before the entry leads anywhere. */
export const settingsTracker = {
  trackBasicInfo: entry('editDetails', 'manageBranch'),
  trackWorkingHour: entry('editWorkingHours', 'editHours'),
  trackServiceSetting: entry('serviceSetting', 'service'),
  trackRewardCard: pressed('reward_pressed'),
  trackContract: entry('allContract', 'restaurantInfo'),
  trackAcceptedOrderSetting: entry('acceptOrderSettingButton', 'acceptOrderSetting'),
  trackReportEmail: pressed('report_email_pressed'),
  trackBankAccountInfo: entry('bankAccountInfo', 'bankAccountInfo'),
  trackAccount: pressed('account_pressed'),
  trackEmployee: entry('employeeSetting', 'employeeSetting'),
  trackReceipt: entry('receiptSetting', 'receiptSetting'),
  trackNotification: entry('notificationSoundSetting', 'notificationSoundSetting'),
  trackSupport: entry('helpCenter', 'helpCenter'),
  trackAutoCallSetting: entry('autoCallSetting', 'settings'),
  trackTermCondition: pressed('term_pressed'),
  trackFeedBack: pressed('feedback_pressed'),
  trackRateApp: pressed('rate_pressed'),
};
