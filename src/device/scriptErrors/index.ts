import type {ScriptErrors} from './types';

export const scriptErrors: ScriptErrors = {
  onFatal: listener => {
    const earlier = ErrorUtils.getGlobalHandler();
    ErrorUtils.setGlobalHandler((error, isFatal) => (isFatal ? listener(error) : earlier(error, isFatal)));
    return () => ErrorUtils.setGlobalHandler(earlier);
  },
};
