import type {ScriptErrors} from './types';

export const scriptErrors: ScriptErrors = {
  onFatal: listener => {
    const systemHandler = ErrorUtils.getGlobalHandler();
    ErrorUtils.setGlobalHandler((error: unknown, isFatal) => {
      if (isFatal) listener(error instanceof Error ? error : new Error(String(error)));
      else systemHandler(error, isFatal);
    });
    return () => ErrorUtils.setGlobalHandler(systemHandler);
  },
};
