import {renderHook} from '@testing-library/react-native';

import {useFirstUrl} from './useFirstUrl';

test('a page waits for its address, and keeps it when another shop has none or one of its own', () => {
  const {result, rerender} = renderHook(useFirstUrl, {initialProps: ''});
  expect(result.current).toBe('');
  for (const url of ['https://one.example', '', 'https://other.example']) {
    rerender(url);
    expect(result.current).toBe('https://one.example');
  }
});
