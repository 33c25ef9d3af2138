import * as v from '@badrap/valita';
import {type AxiosError, type AxiosResponse, isAxiosError} from 'axios';

import {errorReports} from '@/base/errorReports';
import {tryRead} from '@/base/shape';
import {trackEvent} from '@/base/tracking';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';

import {explain} from './explanation';
import {isTimeout, messageOf, networkErrorText, WordedFailure} from './failure';
import {actionsErrorPopup} from './operations/errorPopup';

type Options = {
  /** Title of the popup. By default, a general apology. */
  customErrorMessage?: string;
};

/**
 * Shows the error popup, and reports the failure. With `retry`, a timeout only shows an alert that offers the retry.
 */
export function errorMessage(failure: unknown, retry?: () => void, {customErrorMessage = ''}: Options = {}) {
  // Shown, but not reported: `handleError` has already reported failures of GraphQL, and a refused change isn't an
  // error of the app.
  if (failure instanceof WordedFailure) {
    getStore().dispatch(
      actionsErrorPopup.showApiErrorPopup({...failure.popup, customMessageTitle: customErrorMessage}),
    );
    return;
  }
  const requestError = isAxiosError(failure) ? failure : undefined;
  const text = reportFailure(failure, requestError);
  if (retry && isTimeout(failure)) {
    showSystemAlert(t('error.error'), t('error.timeout'), [
      {text: t('common.cancel')},
      {text: t('error.try_again'), onPress: retry},
    ]);
    return;
  }

  const {response} = requestError ?? {};
  const explanation =
    requestError && explain(response && String(response.status), tryRead(refusal, response?.data)?.message);
  getStore().dispatch(
    actionsErrorPopup.showApiErrorPopup({
      code: response ? String(response.status) : '',
      traceId: headerText(response?.headers['x-b3-traceid']),
      apiRequest: response?.config.url ?? '',
      messageError: messageOf(failure) || text,
      explanation,
      requestId: headerText(requestError?.config?.headers.get('client-request-id')),
      customMessageTitle: customErrorMessage,
    }),
  );
}

const headerText = (value: unknown) => (typeof value === 'string' && value ? value : '-');

/** Reports a failure. Returns a text for the popup's `messageError`, in case the failure has no message. */
function reportFailure(failure: unknown, requestError: AxiosError | undefined): string {
  if (requestError?.response) return reportErrorResponse(requestError, requestError.response);
  if (requestError && isTimeout(requestError)) {
    trackEvent('api_error', {code: 408});
    const tags = describe(requestError, {'restError.code': requestError.code ?? 'Undefined Status'});
    errorReports.recordError(requestError, tags);
    return t('error.timeout');
  }
  if (requestError?.request) {
    const tags = describe(requestError, {'restError.status': networkErrorText(requestError.request)});
    errorReports.recordError(requestError, tags);
    return t('error.timeout');
  }
  errorReports.recordError(failure instanceof Error ? failure : new Error(String(failure)));
  return t('error.down');
}

const refusal = v.object({message: v.string()});

function reportErrorResponse(requestError: AxiosError, {status, data}: AxiosResponse): string {
  trackEvent('api_error', {code: status});
  if (status < 500 && status !== 404) return tryRead(refusal, data)?.message ?? '';

  const tags = describe(requestError, {'restError.status': String(status)});
  errorReports.recordError(requestError, tags);
  errorReports.captureException(requestError, tags);
  return t('error.down');
}

const describe = ({config}: AxiosError, more: Record<string, string>) => ({
  'restError.url': config?.url ?? 'Undefined Url',
  'restError.method': config?.method ?? 'Undefined method',
  ...more,
});
