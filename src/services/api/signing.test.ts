import {AxiosHeaders} from 'axios';

import {signed, signer, started} from '@/device/signer/index.memory';

import {ArtiselClient} from './artiselClient';
import {artiselRequestInterceptor, fetchInterceptor, getBodyContentLength} from './signing';

beforeEach(() => {
  signed.length = 0;
});

test('Several callers start the signer only once, and again after a failed start', async () => {
  const start = jest.spyOn(signer, 'start').mockRejectedValueOnce(new Error('busy'));
  const request = {httpMethod: 'GET', url: 'https://gateway.example/', headers: {}};
  await expect(Promise.all([ArtiselClient.sign(request), ArtiselClient.sign(request)])).rejects.toThrow('busy');
  expect(start).toHaveBeenCalledTimes(1);
  expect(ArtiselClient.ready).toBe(false);

  await Promise.all([ArtiselClient.sign(request), ArtiselClient.sign(request)]);
  expect(started).toEqual(['omx']);
  expect(ArtiselClient.ready).toBe(true);
});

test('A signed fetch has its own headers and those of the signer', async () => {
  const send = jest.fn(async () => new Response());
  const body = '{"q":"ก"}';
  await fetchInterceptor(send)('https://gateway.example/graphql?operationName=a', {
    method: 'post',
    headers: {'X-Platform': 'ios', 'x-signature': 'old'},
    body,
  });
  expect(signed[0]).toEqual({
    httpMethod: 'POST',
    url: 'https://gateway.example/graphql?operationName=a',
    headers: {'x-platform': 'ios', 'x-signature': 'old', 'content-length': '11'},
  });
  const [, init] = send.mock.calls[0] as unknown as [string, RequestInit];
  expect(Object.fromEntries(new Headers(init.headers))).toEqual({'x-platform': 'ios', 'x-signature': 'signature 1'});
  expect(init).toMatchObject({method: 'post', body});
});

test('A fetch that cannot be signed fails before it is sent', async () => {
  jest.spyOn(signer, 'sign').mockRejectedValueOnce(new Error('no key'));
  const send = jest.fn();
  await expect(fetchInterceptor(send)('https://gateway.example/')).rejects.toThrow('no key');
  expect(send).not.toHaveBeenCalled();
});

test('A REST request waits five seconds for the signer, and is sent unsigned then', async () => {
  jest.useFakeTimers();
  jest.spyOn(signer, 'sign').mockReturnValueOnce(new Promise(() => {}));
  const config = {url: 'https://gateway.example/omx/config', headers: new AxiosHeaders({a: '1'})};
  const sent = artiselRequestInterceptor(config);
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  expect((await sent).headers.toJSON()).toEqual({a: '1'});
});

test.each([
  [undefined, ''],
  ['ก', '3'],
  [new Blob(['four']), '4'],
  [new Uint16Array(3), '6'],
  [new URLSearchParams({a: '1'}), '3'],
  [new FormData(), ''],
])('The length of the body %p is "%s"', (body, length) => {
  expect(getBodyContentLength(body)).toBe(length);
});

const constants = async () => ({ROOT_STATE_NO: 0, ROOT_STATE_YES: 1, ROOT_STATE_UNSUPPORTED: 2});

test.each([
  [0, 'No'],
  [1, 'Yes'],
  [2, 'Unsupported'],
  [9, 9],
  [undefined, undefined],
])('getRootStatus turns the state %p of the signer into %p', async (state, status) => {
  jest.replaceProperty(signer, 'root', {check: async () => state, constants});
  await expect(ArtiselClient.getRootStatus()).resolves.toBe(status);
});
