import {errorReports} from '@/base/errorReports';
import {facts} from '@/device/facts';
import {formatDate} from '@/i18n/dates';
import type {ApiError} from '@/services/api/state/errorPopup';

import {AnsweredErrors, HttpFailure} from './failures';
import {statusInMessage} from './statusInMessage';

type Details = {
  message: string;
  /** The HTTP status, the digits that begin the server's message, or "Unknown". */
  statusCode: string;
  requestId?: string;
  traceId?: string;
  apiRequest?: string;
};

/** What every failed GraphQL call ends in, whatever went wrong. */
export class THandleErrorResponse extends Error {
  override readonly name = 'THandleErrorResponse';
  readonly errorMessage: string;

  constructor(
    message: string,
    readonly statusCode: string,
    readonly time: string,
    readonly appVersion: string,
    readonly requestId: string,
    readonly traceId: string,
    readonly apiRequest: string,
  ) {
    super(message);
    this.errorMessage = message;
  }
}

function detailsOf(failure: unknown): Details {
  if (failure instanceof AnsweredErrors) {
    const {first, exchange, operationName: apiRequest} = failure;
    const {requestId, traceId} = exchange;
    return {message: first.message, statusCode: statusInMessage(first) ?? 'Unknown', requestId, traceId, apiRequest};
  }
  if (failure instanceof HttpFailure && failure.refusal !== undefined) {
    const message = typeof failure.refusal === 'string' ? failure.refusal : failure.refusal[0]?.message;
    return {message: message ?? failure.message, statusCode: String(failure.status)};
  }
  return {message: failure instanceof Error ? failure.message : '', statusCode: 'Unknown'};
}

export function handleError(failure: unknown): THandleErrorResponse {
  const {message, statusCode, requestId = '', traceId = '', apiRequest = ''} = detailsOf(failure);

  const report = new Error(`${statusCode} - ${message}`);
  report.name = 'GraphqlError';
  errorReports.recordError(report);

  const time = formatDate(new Date(), 'DD/MM/YYYY HH:mm:ss');
  return new THandleErrorResponse(message, statusCode, time, facts.appVersion, requestId, traceId, apiRequest);
}

/** The record for callers that show the API error popup themselves. */
export const mapErrorToAlert = ({
  statusCode,
  requestId,
  traceId,
  message,
  apiRequest,
}: THandleErrorResponse): ApiError => ({
  code: statusCode,
  requestId,
  traceId,
  messageError: message,
  apiRequest,
});
