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
  /** The HTTP status, or the three digits at the start of the server's message, or "Unknown". */
  statusCode: string;
  /** The message that the server itself has sent, if any. */
  serverMessage?: string;
};

/** The error that every failed GraphQL request throws. */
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
    /** True if no response came. The server may have made the change all the same. */
    readonly isUnanswered = false,
    /** The text that staff read in the error popup. Without it, they read a general apology. */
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
    return {message, statusCode: statusInMessage(failure.first) ?? 'Unknown', serverMessage: message};
  }
  if (failure instanceof HttpFailure && failure.refusal !== undefined) {
    // A plain text, such as the HTML page of a proxy, is no message for staff.
    const serverMessage = failure.errors[0]?.message;
    const message = typeof failure.refusal === 'string' ? failure.refusal : (serverMessage ?? failure.message);
    return {message, statusCode: String(failure.status), serverMessage};
  }
  return {message: failure instanceof Error ? failure.message : '', statusCode: 'Unknown'};
}

/** Returns the ids of the request and the token that it was sent with, or an empty record if no response came. */
export const exchangeOf = (failure: unknown): Partial<Exchange> =>
  failure instanceof HttpFailure || failure instanceof AnsweredErrors ? failure.exchange : {};

/** Reports a failure to the error reports, and returns the error to throw. `apiRequest`: name of the GraphQL operation. */
export function handleError(failure: unknown, apiRequest = ''): THandleErrorResponse {
  const {message, statusCode, serverMessage} = detailsOf(failure);
  const {requestId = '', traceId = ''} = exchangeOf(failure);

  const report = new Error(`${statusCode} - ${message}`);
  report.name = 'GraphqlError';
  errorReports.recordError(report);

  // An unreadable response comes from the network in between, such as the sign-in page of a public Wi-Fi.
  const isServerUnreached = failure instanceof NoAnswer || (failure instanceof HttpFailure && !failure.refusal);
  return new THandleErrorResponse(
    message,
    statusCode,
    formatDate(new Date(), 'DD/MM/YYYY HH:mm:ss'),
    facts.appVersion,
    requestId,
    traceId,
    apiRequest,
    isServerUnreached || failure instanceof NoOutcome,
    explain(isServerUnreached ? undefined : statusCode, serverMessage),
  );
}

/** True if no response came, for REST and GraphQL. The server may have made the change all the same. */
export const isUnanswered = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.isUnanswered : isRestUnanswered(failure);

/** True if the server doesn't have the requested record (404), for REST and GraphQL. */
export const isNotFound = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.statusCode === '404' : statusOf(failure) === 404;

/** True if no response came, or the server failed (5xx), for REST and GraphQL. A retry may succeed. */
export function isServerUnavailable(failure: unknown): boolean {
  if (!(failure instanceof THandleErrorResponse)) return isRestUnanswered(failure) || Number(statusOf(failure)) >= 500;
  return failure.isUnanswered || Number(failure.statusCode) >= 500;
}

/** Returns the data for `actionsErrorPopup.showApiErrorPopup`. */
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

/** True if the server has refused the request, for REST and GraphQL. It has changed nothing, and a retry wouldn't help. */
export const isRefused = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? !isServerUnavailable(failure) : isRestRefused(failure);
