import {AxiosError, AxiosHeaders} from 'axios';

import {refusalOf} from './refusal';

test('a refusal without a status of its own still says why', () => {
  const response = {data: {message: 'Bad Request'}, status: 400, statusText: '', headers: {}};
  const failure = new AxiosError('', '', undefined, undefined, {...response, config: {headers: new AxiosHeaders()}});
  expect(refusalOf(failure).message).toBe('Bad Request');
});
