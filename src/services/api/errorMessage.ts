import * as v from '@badrap/valita';
import {type AxiosError, isAxiosError} from 'axios';

import {errorReports} from '@/base/errorReports';
import {tryRead} from '@/base/shape';
import {trackEvent} from '@/base/tracking';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';

import {explain} from './explanation';
import {isTimeout, messageOf, networkErrorText, WordedFailure} from './failure';
import {actionsErrorPopup} from './operations/errorPopup';
import type {ApiErrorDetails} from './state/errorPopup';

type Options = {
  /** Title of the popup. By default, a general apology. */
  customErrorMessage?: string;
};

/**
 * Reports a failure, and shows the error popup. With `retry`, a timeout shows an alert that offers the retry instead.
 */
export function errorMessage(failure: unknown, retry?: () => void, {customErrorMessage = ''}: Options = {}) {
  const showPopup = (content: ApiErrorDetails) =>
    getStore().dispatch(actionsErrorPopup.showApiErrorPopup({...content, customMessageTitle: customErrorMessage}));
  // Don't report a `WordedFailure`. Either GraphQL has already reported it, or the server has refused a change, which
  // isn't an error of the app.
  if (failure instanceof WordedFailure) {
    showPopup(failure.popup);
    return;
  }
  const requestError = isAxiosError(failure) ? failure : undefined;
  reportFailure(failure, requestError);
  if (retry && isTimeout(failure)) {
    offerRetry(retry);
    return;
  }
  showPopup(popupOf(failure, requestError));
}

const offerRetry = (retry: () => void) =>
  showSystemAlert(t('error.error'), t('error.timeout'), [
    {text: t('common.cancel')},
    {text: t('error.try_again'), onPress: retry},
  ]);

function popupOf(failure: unknown, requestError: AxiosError | undefined): ApiErrorDetails {
  const {response} = requestError ?? {};
  const serverMessage = tryRead(errorBody, response?.data)?.message;
  return {
    code: response ? String(response.status) : '',
    traceId: headerText(response?.headers['x-b3-traceid']),
    apiRequest: response?.config.url ?? '',
    messageError: messageOf(failure) || fallbackMessage(requestError, serverMessage),
    explanation: requestError && explain(response && String(response.status), serverMessage),
    requestId: headerText(requestError?.config?.headers.get('client-request-id')),
  };
}

const errorBody = v.object({message: v.string()});

const headerText = (value: unknown) => (typeof value === 'string' && value ? value : '-');

/** True if the server has failed, or doesn't know the path. Any other error response refuses the request. */
const isServerFault = (status: number) => status >= 500 || status === 404;

/** Returns a message for a failure that has none, such as `new Error('')`. */
function fallbackMessage(requestError: AxiosError | undefined, serverMessage = ''): string {
  if (requestError?.response) return isServerFault(requestError.response.status) ? t('error.down') : serverMessage;
  const isUnanswered = isTimeout(requestError) || Boolean(requestError?.request);
  return isUnanswered ? t('error.timeout') : t('error.down');
}

function reportFailure(failure: unknown, requestError: AxiosError | undefined) {
  if (requestError?.response) {
    reportErrorResponse(requestError, requestError.response.status);
  } else if (requestError && isTimeout(requestError)) {
    trackEvent('api_error', {code: 408});
    const code = requestError.code ?? 'Undefined Status';
    errorReports.recordError(requestError, tagsOf(requestError, {'restError.code': code}));
  } else if (requestError?.request) {
    const status = networkErrorText(requestError.request);
    errorReports.recordError(requestError, tagsOf(requestError, {'restError.status': status}));
  } else {
    errorReports.recordError(failure instanceof Error ? failure : new Error(String(failure)));
  }
}

function reportErrorResponse(requestError: AxiosError, status: number) {
  trackEvent('api_error', {code: status});
  if (!isServerFault(status)) return;
  const tags = tagsOf(requestError, {'restError.status': String(status)});
  errorReports.recordError(requestError, tags);
  errorReports.captureException(requestError, tags);
}

/** Returns the tags that describe a failed request in an error report. */
const tagsOf = ({config}: AxiosError, more: Record<string, string>) => ({
  'restError.url': config?.url ?? 'Undefined Url',
  'restError.method': config?.method ?? 'Undefined method',
  ...more,
});
