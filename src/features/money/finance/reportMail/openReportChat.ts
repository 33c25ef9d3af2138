import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import type {AppThunk} from '@/store/types';
import {openOutside} from '@/ui/askDevice';

/** Opens the chat that sends the reports as messages. Signing up ends there, in another app. */
export const openReportChat = (): AppThunk => (dispatch, getState) => {
  dispatch(eventVerifyEmail.setVerifyReportZel(true));
  const chat = getState().config.value?.omxConfig.zelReportUrl;
  if (chat) void openOutside(chat);
};
