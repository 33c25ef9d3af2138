/*
 * Tests `refusalOf` with a real `AxiosError`, since it returns `{}` for failures that
 * `isAxiosError` doesn't recognize.
 */
import {AxiosError, AxiosHeaders} from 'axios';

import {refusalOf} from './refusal';

test('the message of a refusal is returned even if its body has no status', () => {
  const response = {data: {message: 'Bad Request'}, status: 400, statusText: '', headers: {}};
  const failure = new AxiosError('', '', undefined, undefined, {...response, config: {headers: new AxiosHeaders()}});
  expect(refusalOf(failure).message).toBe('Bad Request');
});
