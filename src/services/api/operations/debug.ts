import {isSandbox} from '@/base/build';
import type {AppThunk} from '@/store/types';

import {maskSecrets} from '../maskSecrets';
import {eventDebug, type LogRequest, type LogTracker} from '../state/debug';

/** Operations whose `code` signs somebody in. Elsewhere a code is a coupon's or a country's. */
const CODE_IS_SECRET = new Set(['verifyUserCode', 'validateDeleteUserByOTP']);

/** REST calls come with the text that was sent. */
const readBody = (data: unknown): unknown => (typeof data === 'string' ? JSON.parse(data) : data);

function withoutSecrets({request, response, isError}: LogRequest): LogRequest {
  const more = CODE_IS_SECRET.has(request?.url ?? '') ? ['code'] : [];
  return {
    request: request && {...request, data: maskSecrets(readBody(request.data), more)},
    response: maskSecrets(response, more),
    isError,
  };
}

/** The developer tools' logs of requests, tracked events and messages of web pages. Only sandbox builds keep them. */
export const actionsDebug = {
  setEnableDebug:
    (isEnable: boolean): AppThunk =>
    dispatch =>
      void dispatch(eventDebug.setEnableDebug(isEnable)),

  addLogRequest:
    (entry: LogRequest): AppThunk =>
    dispatch => {
      if (isSandbox) dispatch(eventDebug.addLogRequest(withoutSecrets(entry)));
    },
  clearLogRequest: (): AppThunk => dispatch => void dispatch(eventDebug.clearLogRequest()),

  addLogTracker:
    (entry: LogTracker): AppThunk =>
    dispatch => {
      if (isSandbox) dispatch(eventDebug.addLogTracker(entry));
    },
  clearLogTracker: (): AppThunk => dispatch => void dispatch(eventDebug.clearLogTracker()),

  addLogWebviewMessage:
    (message: unknown): AppThunk =>
    dispatch => {
      if (!isSandbox) return;
      // A page that has its request signed hands over the request's headers.
      dispatch(eventDebug.addLogWebviewMessage(maskSecrets(message, ['Authorization', 'authorization'])));
    },
  clearLogWebviewMessage: (): AppThunk => dispatch => void dispatch(eventDebug.clearLogWebviewMessage()),
};
