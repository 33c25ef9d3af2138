import {isAxiosError} from 'axios';

/** The HTTP status that the server answered; none when it didn't answer. */
export const statusOf = (failure: unknown) => (isAxiosError(failure) ? failure.response?.status : undefined);

export const isUnauthorized = (failure: unknown) => statusOf(failure) === 401;

export const isTimeout = (failure: unknown) =>
  isAxiosError(failure) && !failure.response && failure.code === 'ECONNABORTED';

export const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : '');
