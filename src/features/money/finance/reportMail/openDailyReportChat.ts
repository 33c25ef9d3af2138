import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import type {AppThunk} from '@/store/types';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Opens the messenger's chat that sends the daily sales report. The user signs up there. */
export const openDailyReportChat = (): AppThunk => (dispatch, getState) => {
  // Makes the app check the sign-up when the user returns.
  dispatch(eventVerifyEmail.setVerifyReportZel(true));
  const chatUrl = getState().config.value?.omxConfig.zelReportUrl;
  if (chatUrl) void openOutside(chatUrl);
};
