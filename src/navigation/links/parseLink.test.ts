/*
 * Runs parseLink on a table of links: first those that give a page with its parameters, then those
 * that give undefined.
 */
import {parseLink} from './parseLink';

// "123" becomes a number but "007" stays text. So "page=5" is refused: its page is a number, not a
// string. "%E0%A4%A" is cut off within an escape, which makes decodeURIComponent throw.
test.each([
  ['dpq://orderDetail?orderId=123&businessId=45', {page: 'orderDetail', params: {orderId: 123, businessId: 45}}],
  ['dpq://editMenu/', {page: 'editMenu/', params: {}}],
  ['dpq://qxrLogin?code=007&keep=true', {page: 'qxrLogin', params: {code: '007', keep: true}}],
  [
    'https://go.example/open?page=promotionList&tracking=true',
    {page: 'promotionList', params: {page: 'promotionList', tracking: true}},
  ],
  // Of an address inside a parameter, only the first parameter stays in the address.
  [
    'dpq://webview?url=https%3A%2F%2Fshop.example%2F%3Fa%3D1%26b%3D2',
    {page: 'webview', params: {url: 'https://shop.example/?a=1', b: 2}},
  ],
  ['dpq://', undefined],
  ['dpq://?x=1', undefined],
  ['https://go.example/open?page=5', undefined],
  ['https://go.example/open', undefined],
  ['DPQ://order', undefined],
  ['mailto:page@example.com', undefined],
  ['dpq://order?x=%E0%A4%A', undefined],
  [null, undefined],
])('the page and parameters of the link %s', (text, link) => {
  expect(parseLink(text)).toEqual(link);
});
