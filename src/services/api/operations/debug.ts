import {isSandbox} from '@/base/build';
import type {AppThunk} from '@/store/types';

import {maskSecrets} from '../maskSecrets';
import {eventDebug, type LogRequest, type LogTracker} from '../state/debug';

/** GraphQL operations whose field `code` is a secret one-time code. In others, it is the code of a coupon or a country. */
const CODE_IS_SECRET = new Set(['verifyUserCode', 'validateDeleteUserByOTP']);

/** Parses the body of a REST request, which is JSON text. GraphQL requests come with their variables as a record. */
const readBody = (data: unknown): unknown => (typeof data === 'string' ? JSON.parse(data) : data);

function withoutSecrets({request, response, isError}: LogRequest): LogRequest {
  const moreSecrets = CODE_IS_SECRET.has(request?.url ?? '') ? ['code'] : [];
  return {
    request: request && {...request, data: maskSecrets(readBody(request.data), moreSecrets)},
    response: maskSecrets(response, moreSecrets),
    isError,
  };
}

/** The logs of the developer tools: requests, analytics events and messages of web pages. Only sandbox builds fill them. */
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
      // Web pages ask the app to sign their requests, and send the headers of these requests.
      dispatch(eventDebug.addLogWebviewMessage(maskSecrets(message, ['Authorization', 'authorization'])));
    },
  clearLogWebviewMessage: (): AppThunk => dispatch => void dispatch(eventDebug.clearLogWebviewMessage()),
};
