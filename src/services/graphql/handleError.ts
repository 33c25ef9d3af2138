import {errorReports} from '@/base/errorReports';
import {facts} from '@/device/facts';
import {formatDate} from '@/i18n/dates';
import {explain} from '@/services/api/explanation';

import {THandleErrorResponse} from './errors';
import type {Exchange} from './operation';
import {statusInMessage} from './statusInMessage';
import {EmptyResult, ErrorsInResponse, HttpFailure, NoAnswer, ResponseFailure} from './transportFailures';

type Details = {
  message: string;
  /** The HTTP status, or the digits at the start of the server's message, or "Unknown". */
  statusCode: string;
  serverMessage?: string;
};

function detailsOf(failure: unknown): Details {
  if (failure instanceof ErrorsInResponse) {
    const {message} = failure.first;
    return {message, statusCode: statusInMessage(failure.first) ?? 'Unknown', serverMessage: message};
  }
  if (failure instanceof HttpFailure && failure.errorBody !== undefined) {
    const {errorBody} = failure;
    const statusCode = String(failure.status);
    // Plain text is the page of a proxy, for example. Staff wouldn't understand it, so it is no `serverMessage`.
    if (typeof errorBody === 'string') return {message: errorBody, statusCode};
    const serverMessage = errorBody[0]?.message;
    return {message: serverMessage ?? failure.message, statusCode, serverMessage};
  }
  return {message: failure instanceof Error ? failure.message : '', statusCode: 'Unknown'};
}

/** Returns the ids and the access token of a request, if a response came. */
export const exchangeOf = (failure: unknown): Partial<Exchange> =>
  failure instanceof ResponseFailure ? failure.exchange : {};

/** Reports a failure, and returns the error to throw. `apiRequest`: name of the operation. */
export function handleError(failure: unknown, apiRequest = ''): THandleErrorResponse {
  const {message, statusCode, serverMessage} = detailsOf(failure);
  const {requestId = '', traceId = ''} = exchangeOf(failure);

  const report = new Error(`${statusCode} - ${message}`);
  report.name = 'GraphqlError';
  errorReports.recordError(report);

  // An unreadable response comes from the network, such as the sign-in page of a public Wi-Fi.
  const isUnreadable = failure instanceof HttpFailure && !failure.errorBody;
  const isServerUnreached = failure instanceof NoAnswer || isUnreadable;
  return new THandleErrorResponse(
    message,
    statusCode,
    formatDate(new Date(), 'DD/MM/YYYY HH:mm:ss'),
    facts.appVersion,
    requestId,
    traceId,
    apiRequest,
    isServerUnreached || failure instanceof EmptyResult,
    explain(isServerUnreached ? undefined : statusCode, serverMessage),
  );
}
