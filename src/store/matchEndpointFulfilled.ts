import {isFulfilled, type PayloadAction, type UnknownAction} from '@reduxjs/toolkit';

const isSuccess = isFulfilled();

/**
 * Tells a slice that an endpoint of the query cache succeeded. Endpoints go by name: loading the feature that
 * owns them would make the slice depend on it.
 */
export const matchEndpointFulfilled =
  <Argument, Result>(...names: string[]) =>
  (action: UnknownAction): action is PayloadAction<Result, string, {arg: {originalArgs: Argument}}> => {
    if (!isSuccess(action)) return false;
    const arg: unknown = action.meta.arg;
    return typeof arg === 'object' && arg !== null && 'endpointName' in arg && names.includes(String(arg.endpointName));
  };
