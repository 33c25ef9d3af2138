import * as v from '@badrap/valita';
import {type AxiosError, type AxiosResponse, isAxiosError} from 'axios';

import {errorReports} from '@/base/errorReports';
import {tryRead} from '@/base/shape';
import {trackEvent} from '@/base/tracking';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';

import {explain} from './explanation';
import {isTimeout, messageOf, rawAnswer, WordedFailure} from './failure';
import {actionsErrorPopup} from './operations/errorPopup';

type Options = {
  /** Title of the popup in place of the usual apology. */
  customErrorMessage?: string;
};

/**
 * Reports a failure and shows the popup for it; GraphQL's have been reported. A time-out that the caller can repeat asks
 * only whether to try again.
 */
export function errorMessage(failure: unknown, retry?: () => void, {customErrorMessage = ''}: Options = {}) {
  if (failure instanceof WordedFailure) {
    getStore().dispatch(
      actionsErrorPopup.showApiErrorPopup({...failure.popup, customMessageTitle: customErrorMessage}),
    );
    return;
  }
  const call = isAxiosError(failure) ? failure : undefined;
  const text = classify(failure, call);
  if (retry && isTimeout(failure)) {
    showSystemAlert(t('error.error'), t('error.timeout'), [
      {text: t('common.cancel')},
      {text: t('error.try_again'), onPress: retry},
    ]);
    return;
  }

  const {response} = call ?? {};
  getStore().dispatch(
    actionsErrorPopup.showApiErrorPopup({
      code: response ? String(response.status) : '',
      traceId: headerText(response?.headers['x-b3-traceid']),
      apiRequest: response?.config.url ?? '',
      messageError: messageOf(failure) || text,
      explanation: call && explain(response && String(response.status), tryRead(refusal, response?.data)?.message),
      requestId: headerText(call?.config?.headers.get('client-request-id')),
      customMessageTitle: customErrorMessage,
    }),
  );
}

const headerText = (value: unknown) => (typeof value === 'string' && value ? value : '-');

/** Reports the failure where it belongs, and gives a text for one that has none of its own. */
function classify(failure: unknown, call: AxiosError | undefined): string {
  if (call?.response) return answered(call, call.response);
  if (call && isTimeout(call)) {
    trackEvent('api_error', {code: 408});
    errorReports.recordError(call, describe(call, {'restError.code': call.code ?? 'Undefined Status'}));
    return t('error.timeout');
  }
  if (call?.request) {
    errorReports.recordError(call, describe(call, {'restError.status': rawAnswer(call.request)}));
    return t('error.timeout');
  }
  errorReports.recordError(failure instanceof Error ? failure : new Error(String(failure)));
  return t('error.down');
}

const refusal = v.object({message: v.string()});

function answered(call: AxiosError, {status, data}: AxiosResponse): string {
  trackEvent('api_error', {code: status});
  if (status < 500 && status !== 404) return tryRead(refusal, data)?.message ?? '';

  const facts = describe(call, {'restError.status': String(status)});
  errorReports.recordError(call, facts);
  errorReports.captureException(call, facts);
  return t('error.down');
}

const describe = ({config}: AxiosError, more: Record<string, string>) => ({
  'restError.url': config?.url ?? 'Undefined Url',
  'restError.method': config?.method ?? 'Undefined method',
  ...more,
});
