import reducer, {eventDebug} from './debug';

test('the request log starts again after 61 entries', () => {
  const entry = (url: string) => eventDebug.addLogRequest({request: {url}, isError: false});
  const full = Array.from({length: 61}, (_, index) => entry(String(index))).reduce(reducer, undefined);
  expect(full?.logRequests).toHaveLength(61);
  expect(reducer(full, entry('next')).logRequests).toEqual([{request: {url: 'next'}, isError: false}]);
});

test('a list of messages is added one by one', () => {
  const state = reducer(undefined, eventDebug.addLogWebviewMessage([{type: 'a'}, 'b']));
  expect(state.webviewMessages).toEqual([{type: 'a'}, 'b']);
});
