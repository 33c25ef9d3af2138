import {isAxiosError} from 'axios';

import {isRecord} from '@/base/shape';
import type {ApiError} from './state/errorPopup';

/** A failure that knows what staff read of it. */
export abstract class WordedFailure extends Error {
  abstract readonly popup: ApiError;
}

/** The HTTP status that the server answered; none when it didn't answer. */
export const statusOf = (failure: unknown) => (isAxiosError(failure) ? failure.response?.status : undefined);

/** Nobody answered a REST call, or not in time. */
export const isRestUnanswered = (failure: unknown) => isAxiosError(failure) && !failure.response;

export const isUnauthorized = (failure: unknown) => statusOf(failure) === 401;

/** What the phone's network layer says about an exchange that broke off. */
export function rawAnswer(request: unknown) {
  const {_response: answer}: Record<string, unknown> = isRecord(request) ? request : {};
  return typeof answer === 'string' ? answer : 'Undefined response';
}

/** Android tells of a time-out as of a broken connection, and only its text says which it was. */
export const isTimeout = (failure: unknown) =>
  isAxiosError(failure) &&
  !failure.response &&
  (failure.code === 'ECONNABORTED' || rawAnswer(failure.request) === 'timeout');

/** The server has understood the call, or the refresh before it, and won't do it another time either. */
export function isRestRefused(failure: unknown): boolean {
  const cause = failure instanceof Error ? failure.cause : undefined;
  const status = statusOf(failure) ?? statusOf(cause) ?? 0;
  return status >= 400 && status < 500 && status !== 408 && status !== 429;
}

export const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : '');
