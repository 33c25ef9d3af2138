import {isFulfilled, type PayloadAction, type UnknownAction} from '@reduxjs/toolkit';

const isSuccess = isFulfilled();

/**
 * For `builder.addMatcher` of a slice: matches when a query of the query cache succeeds. Takes the names of endpoints
 * instead of the endpoints, since the store may not import the features that define them.
 */
export const matchEndpointFulfilled =
  <Argument, Result>(...names: string[]) =>
  (action: UnknownAction): action is PayloadAction<Result, string, {arg: {originalArgs: Argument}}> => {
    if (!isSuccess(action)) return false;
    const arg: unknown = action.meta.arg;
    return typeof arg === 'object' && arg !== null && 'endpointName' in arg && names.includes(String(arg.endpointName));
  };
