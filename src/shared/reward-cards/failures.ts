import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {AlertAPI} from '@/ui/alertApi';

/** The server knows no such card or code. */
export const isNotFound = (failure: unknown) => failure instanceof THandleErrorResponse && failure.statusCode === '404';

/** No answer came: the server may have done what it was asked, or not. Only an answer names its request. */
export const isUnanswered = (failure: unknown) =>
  failure instanceof THandleErrorResponse && failure.statusCode === 'Unknown' && !failure.apiRequest;

/** Tells of a failed call whose own alert was switched off. The end of a session, a 401, tells of itself. */
export function alertFailure(failure: unknown) {
  if (!(failure instanceof THandleErrorResponse) || failure.statusCode === '401') return;
  AlertAPI.showAlert(t('error.error'), `${failure.errorMessage}\n${failure.time}`);
}
