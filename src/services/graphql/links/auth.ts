/*
 * Gives each operation a valid access token and the headers that describe the app, then passes it
 * on. The token is fetched anew for each request, and if that fails, the operation never reaches
 * `next`.
 */
import {facts} from '@/device/facts';
import {currentLocale} from '@/i18n/i18n';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {getStore} from '@/store/current';
import {isServerUnavailable} from '../errors';
import type {Link} from '../operation';
import {NoAnswer} from '../transportFailures';

async function getValidToken() {
  try {
    const {accessToken} = await getStore().dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
    return accessToken;
  } catch (failure) {
    // `NoAnswer` says that a retry may succeed.
    const ErrorClass = isServerUnavailable(failure) ? NoAnswer : Error;
    // If the refresh fails with a 503, `NoAnswer` makes `handleError` mark the request as
    // unanswered. After a 400, the plain `Error` gets the status "Unknown" there, which
    // `isRefused` counts as a refusal.
    throw new ErrorClass(`Error while getting token: ${failure}`, {cause: failure});
  }
}

/** Adds the access token and the headers. */
export function createAuthLink(): Link {
  const {appVersion, os} = facts;
  const userAgent = `OMX-${os.toUpperCase()}/${appVersion} (${currentLocale().toUpperCase()})`;

  return async (operation, next) => {
    const accessToken = await getValidToken();
    const headers = {
      'gql-operation': operation.name ?? '',
      'Accept-Version': `<=${appVersion}`,
      'User-Agent': userAgent,
      'x-app-version': appVersion,
      'x-platform': os,
      'client-request-id': crypto.randomUUID(),
      locale: currentLocale(),
    };
    return next({...operation, accessToken, headers});
  };
}
