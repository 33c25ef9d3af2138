import {fireAndForget} from '@/base/fireAndForget';
import {links} from '@/device/links';
import {eventVerifyEmail} from '@/shared/account/state/verifyEmail';
import type {AppThunk} from '@/store/types';

/** Opens the chat that sends the reports as messages. Signing up ends there, in another app. */
export const connectChat = (): AppThunk => (dispatch, getState) => {
  dispatch(eventVerifyEmail.setVerifyReportZel(true));
  const chat = getState().config.value?.omxConfig.zelReportUrl;
  if (chat) fireAndForget(links.open(chat));
};
