/*
 * Renders the hook with an empty text, then with three more values. From the first real address
 * on, the result must stay.
 */
import {renderHook} from '@testing-library/react-native';

import {useFirstUrl} from './useFirstUrl';

test('the first address stays, even if it changes or disappears later', () => {
  const {result, rerender} = renderHook(useFirstUrl, {initialProps: ''});
  expect(result.current).toBe('');
  for (const url of ['https://one.example', '', 'https://other.example']) {
    rerender(url);
    expect(result.current).toBe('https://one.example');
  }
});
