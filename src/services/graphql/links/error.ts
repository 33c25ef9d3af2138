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

/** Sends once more after a 401, with the token that the store holds by then, unless who asked has signed out meanwhile. */
export const errorLink: Link = async (operation, next) => {
  const isStillSignedIn = createSameUserCheck();
  try {
    return await next(operation);
  } catch (failure) {
    // Never with the token of another user who has signed in meanwhile.
    if (failure instanceof HttpFailure && failure.status === 401 && isStillSignedIn()) {
      return next({...operation, accessToken: selectAccessToken(getStore().getState())});
    }
    if (failure instanceof HttpFailure && failure.status >= 500) reportFailure(operation, failure);
    throw failure;
  }
};
