import {errorReports} from '@/base/errorReports';
import {facts} from '@/device/facts';
import {formatDate} from '@/i18n/dates';
import {explain} from '@/services/api/explanation';
import {isRestRefused, isRestUnanswered, statusOf, WordedFailure} from '@/services/api/failure';
import type {ApiError} from '@/services/api/state/errorPopup';
import type {Exchange} from './operation';
import {statusInMessage} from './statusInMessage';
import {AnsweredErrors, HttpFailure, NoAnswer, NoOutcome} from './transportFailures';

type Details = {
  message: string;
  /** The HTTP status, the digits that begin the server's message, or "Unknown". */
  statusCode: string;
  /** The server's own, for a refusal. */
  words?: string;
};

/** What every failed GraphQL call ends in, whatever went wrong. */
export class THandleErrorResponse extends WordedFailure {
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
    /** Nobody answered: what was asked for may have happened all the same. */
    readonly isUnanswered = false,
    /** For staff, in place of the apology. */
    readonly explanation?: string,
  ) {
    super(message);
    this.errorMessage = message;
  }

  get popup() {
    return mapErrorToAlert(this);
  }
}

function detailsOf(failure: unknown): Details {
  if (failure instanceof AnsweredErrors) {
    const {message} = failure.first;
    return {message, statusCode: statusInMessage(failure.first) ?? 'Unknown', words: message};
  }
  if (failure instanceof HttpFailure && failure.refusal !== undefined) {
    // A proxy's page explains nothing.
    const words = failure.errors[0]?.message;
    const message = typeof failure.refusal === 'string' ? failure.refusal : (words ?? failure.message);
    return {message, statusCode: String(failure.status), words};
  }
  return {message: failure instanceof Error ? failure.message : '', statusCode: 'Unknown'};
}

/** The server's answer, if there was one. */
export const exchangeOf = (failure: unknown): Partial<Exchange> =>
  failure instanceof HttpFailure || failure instanceof AnsweredErrors ? failure.exchange : {};

export function handleError(failure: unknown, apiRequest = ''): THandleErrorResponse {
  const {message, statusCode, words} = detailsOf(failure);
  const {requestId = '', traceId = ''} = exchangeOf(failure);

  const report = new Error(`${statusCode} - ${message}`);
  report.name = 'GraphqlError';
  errorReports.recordError(report);

  // A page that can't be read comes from whoever stands between, as a login to the network does.
  const isCutOff = failure instanceof NoAnswer || (failure instanceof HttpFailure && !failure.refusal);
  return new THandleErrorResponse(
    message,
    statusCode,
    formatDate(new Date(), 'DD/MM/YYYY HH:mm:ss'),
    facts.appVersion,
    requestId,
    traceId,
    apiRequest,
    isCutOff || failure instanceof NoOutcome,
    explain(isCutOff ? undefined : statusCode, words),
  );
}

/** No answer came: the server may have done what it was asked, or not. */
export const isUnanswered = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.isUnanswered : isRestUnanswered(failure);

/** The server has no such thing. */
export const isNotFound = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.statusCode === '404' : statusOf(failure) === 404;

/** No answer of the server itself, be it that the gateway is away: what was asked for is worth another try. */
export function isServerUnavailable(failure: unknown): boolean {
  if (!(failure instanceof THandleErrorResponse)) return isRestUnanswered(failure) || Number(statusOf(failure)) >= 500;
  return failure.isUnanswered || Number(failure.statusCode) >= 500;
}

/** The record for callers that show the API error popup themselves. */
export const mapErrorToAlert = ({
  statusCode,
  requestId,
  traceId,
  message,
  apiRequest,
  explanation,
}: THandleErrorResponse): ApiError => ({
  code: statusCode,
  requestId,
  traceId,
  messageError: message,
  apiRequest,
  explanation,
});

/** The server has said no, and done nothing. */
export const isRefused = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? !isServerUnavailable(failure) : isRestRefused(failure);
