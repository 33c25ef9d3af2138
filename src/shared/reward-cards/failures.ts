import {THandleErrorResponse} from '@/services/graphql/errors';

/** The server knows no such card or code. */
export const isNotFound = (failure: unknown) => failure instanceof THandleErrorResponse && failure.statusCode === '404';
