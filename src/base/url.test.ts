/*
 * Checks the functions that read, write and mask addresses, mostly with tables whose rows pair an
 * input with its exact result.
 */
import {buildUrlWithParams, maskToken, parseUrlWithHash, parseUrlWithNumbersBooleans, pathPart} from './url';

// In the fourth row `b` from the parameters replaces 1, and the address's `en` wins over the `th`
// passed below. In the last, `50%` can't be decoded, so it stays as it is and is written as
// `50%25`.
it.each([
  ['https://a.th/page', {}, 'https://a.th/page?locale=th'],
  ['https://a.th/page#top', {}, 'https://a.th/page?locale=th#top'],
  ['orders/count', {businessId: 5}, 'orders/count?businessId=5&locale=th'],
  ['p?locale=en&b=1&a=x%20y', {b: 2}, 'p?a=x%20y&b=2&locale=en'],
  ['p?id=1&id=2', {Z: [3, 4], gone: undefined, bare: null}, 'p?Z=3&Z=4&bare&id=1&id=2&locale=th'],
  ['p?discount=50%&name=a+b', {next: 'q?r=1&s'}, 'p?discount=50%25&locale=th&name=a%20b&next=q%3Fr%3D1%26s'],
])('buildUrlWithParams adds to %s the parameters %o', (url, params, result) => {
  expect(buildUrlWithParams(url, params, 'th')).toBe(result);
});

it('parseUrlWithHash splits an address into base, parameters and fragment', () => {
  // `Object.fromEntries` makes `__proto__` an ordinary key, which it wouldn't be in an object
  // literal.
  expect(parseUrlWithHash({url: 'https://a.th/p?name=%E0%B8%81&__proto__=1#a?b=c'})).toEqual({
    baseUrl: 'https://a.th/p',
    query: Object.fromEntries([
      ['name', 'ก'],
      ['__proto__', '1'],
    ]),
    fragmentIdentifier: 'a?b=c',
  });
});

// A text becomes a number only if that number prints the same: `1e3` would print as 1000, so it
// stays a text.
it.each([
  ['id=57', {id: 57}],
  ['price=-1.5&on=true&off=false', {price: -1.5, on: true, off: false}],
  [
    'code=001234&id=12345678901234567890&exp=1e3&n=NaN&none=',
    {
      code: '001234',
      id: '12345678901234567890',
      exp: '1e3',
      n: 'NaN',
      none: '',
    },
  ],
  ['phone=+66 81&discount=50%', {phone: '+66 81', discount: '50%'}],
  ['ids[]=1&ids[]=b&one[]=2', {ids: [1, 'b'], one: [2]}],
])('parseUrlWithNumbersBooleans reads the parameters %s', (query, params) => {
  expect(parseUrlWithNumbersBooleans(`dpq://orders?${query}#end`)).toEqual({url: 'dpq://orders', query: params});
});

// The masked part ends before a quote, so the JSON around it stays whole.
it.each([
  ['https://a.th/package?locale=th&token=abc', 'https://a.th/package?locale=th&token=***'],
  ['{"url":"https://a.th/x#rtoken=abc","code":1}', '{"url":"https://a.th/x#rtoken=***","code":1}'],
])('maskToken hides the session token in %s', (text, masked) => {
  expect(maskToken(text)).toBe(masked);
});

it.each([
  ['P1001', 'P1001'],
  [57, '57'],
  ['../other?x=', '..%2Fother%3Fx%3D'],
  ['..', ''],
  [undefined, ''],
])('pathPart turns the id %s into one part of a path', (id, part) => {
  expect(pathPart(id)).toBe(part);
});
