import {errorReports} from '@/base/errorReports';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {rememberUser} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

import {HttpFailure} from '../failures';
import type {Exchange, Link, Operation, ServerError} from '../operation';
import {statusInMessage} from '../statusInMessage';
import {isNotFound} from './persistedQuery';

function showPopup(operation: Operation, code: string, error?: ServerError, exchange?: Exchange) {
  if (isNotFound(error) || operation.customContext?.showDefaultAlert === false) return;
  const record = {
    code,
    requestId: exchange?.requestId,
    apiRequest: operation.name,
    traceId: exchange?.traceId ?? '-',
    messageError: error?.message,
  };
  getStore().dispatch(actionsErrorPopup.showApiErrorPopup(record));
}

function reportFailure({type = '', name = ''}: Operation, failure: HttpFailure) {
  errorReports.captureException(failure, {
    'graphqlError.operation': type,
    'graphqlError.operationName': name,
    'graphqlError.status': String(failure.status),
  });
}

/**
 * Sends once more after a 401, with the token that the store holds by then, and shows every other failure, unless who
 * asked has signed out meanwhile.
 */
export const errorLink: Link = async (operation, next) => {
  const isStillSignedIn = rememberUser();
  const show = (code: string, error?: ServerError, exchange?: Exchange) => {
    if (isStillSignedIn()) showPopup(operation, code, error, exchange);
  };
  try {
    const answer = await next(operation);
    const [error] = answer.errors;
    if (error) show(statusInMessage(error) ?? '-', error, answer.exchange);
    return answer;
  } catch (failure) {
    if (!(failure instanceof HttpFailure)) {
      show('-');
      throw failure;
    }
    if (failure.status === 401) {
      // The next user doesn't do it for them.
      if (!isStillSignedIn()) throw failure;
      return next({...operation, accessToken: selectAccessToken(getStore().getState())});
    }
    if (failure.status >= 500) reportFailure(operation, failure);
    show(String(failure.status), failure.errors[0], failure.exchange);
    throw failure;
  }
};
