import {isSandbox} from '@/base/build';
import type {AppThunk} from '@/store/types';

import {maskSecrets} from '../maskSecrets';
import {eventDebug, type LogRequest, type LogTracker} from '../state/debug';

/** Operations whose `code` is a one-time code. In others, it is the code of a coupon or a country. */
const CODE_IS_SECRET = new Set(['verifyUserCode', 'validateDeleteUserByOTP']);

/** The body of a REST request is JSON text, and the variables of GraphQL are a record. */
const readBody = (data: unknown): unknown => (typeof data === 'string' ? JSON.parse(data) : data);

function withoutSecrets({request, response, isError}: LogRequest): LogRequest {
  const moreSecrets = CODE_IS_SECRET.has(request?.url ?? '') ? ['code'] : [];
  return {
    request: request && {...request, data: maskSecrets(readBody(request.data), moreSecrets)},
    response: maskSecrets(response, moreSecrets),
    isError,
  };
}

/** The developer tools' logs of requests, analytics events and messages of web pages. Only sandbox builds fill them. */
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

  /** Logs an analytics event. */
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
      // Web pages send the headers of requests that the app should sign. They contain the access token.
      dispatch(eventDebug.addLogWebviewMessage(maskSecrets(message, ['Authorization', 'authorization'])));
    },
  clearLogWebviewMessage: (): AppThunk => dispatch => void dispatch(eventDebug.clearLogWebviewMessage()),
};
