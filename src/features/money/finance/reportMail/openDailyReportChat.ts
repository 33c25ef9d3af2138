import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import type {AppThunk} from '@/store/types';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Opens the chat that sends the reports as messages. Signing up ends there, in another app. */
export const openDailyReportChat = (): AppThunk => (dispatch, getState) => {
  dispatch(eventVerifyEmail.setVerifyReportZel(true));
  const chatUrl = getState().config.value?.omxConfig.zelReportUrl;
  if (chatUrl) void openOutside(chatUrl);
};
