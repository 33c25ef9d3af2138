import {backgroundTimer} from '@/device/backgroundTimer';

/**
 * Returns a function that calls `send`. Calls with the same arguments at the same moment share one request. A later
 * call sends a new one, since the data may have changed.
 */
export function shareRequests<Args extends unknown[], Result>(send: (...args: Args) => Promise<Result>) {
  const requests = new Map<string, Promise<Result>>();
  return (...args: Args): Promise<Result> => {
    const key = JSON.stringify(args);
    const sameRequest = requests.get(key);
    if (sameRequest) return sameRequest;
    const request = send(...args);
    requests.set(key, request);
    const forget = () => {
      if (requests.get(key) === request) requests.delete(key);
    };
    backgroundTimer.setTimeout(forget, 0);
    // On a busy device the response may come before the timer.
    request.then(forget, forget);
    return request;
  };
}
