import {errorReports} from '@/base/errorReports';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';
import type {Link, Operation} from '../operation';
import {HttpFailure} from '../transportFailures';

function reportFailure({type = '', name = ''}: Operation, failure: HttpFailure) {
  errorReports.captureException(failure, {
    'graphqlError.operation': type,
    'graphqlError.operationName': name,
    'graphqlError.status': String(failure.status),
  });
}

/**
 * Sends a request again after a 401, with the newest access token: another request may have refreshed the token
 * meanwhile. Reports server errors.
 */
export const errorLink: Link = async (operation, next) => {
  const isSameUser = createSameUserCheck();
  try {
    return await next(operation);
  } catch (failure) {
    // If another user has signed in meanwhile, the request must not get their token.
    if (failure instanceof HttpFailure && failure.status === 401 && isSameUser()) {
      return next({...operation, accessToken: selectAccessToken(getStore().getState())});
    }
    if (failure instanceof HttpFailure && failure.status >= 500) reportFailure(operation, failure);
    throw failure;
  }
};
