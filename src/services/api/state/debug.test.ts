/*
 * Feeds actions straight to the reducer, without a store, to pin down when a log empties itself
 * and how a list of messages is split up.
 */
import reducer, {eventDebug} from './debug';

test('The request log is cleared after 61 entries', () => {
  const entry = (url: string) => eventDebug.addLogRequest({request: {url}, isError: false});
  const full = Array.from({length: 61}, (_, index) => entry(String(index))).reduce(reducer, undefined);
  // The limit of 60 is tested before adding, so entry 61 still fits.
  expect(full?.logRequests).toHaveLength(61);
  expect(reducer(full, entry('next')).logRequests).toEqual([{request: {url: 'next'}, isError: false}]);
});

test('A list of messages is added as single messages', () => {
  const state = reducer(undefined, eventDebug.addLogWebviewMessage([{type: 'a'}, 'b']));
  expect(state.webviewMessages).toEqual([{type: 'a'}, 'b']);
});
