/*
 * Parses the output again, which would throw if `toLogText` cut the finished JSON instead.
 */
import {toLogText} from './toLogText';

it('cuts long texts inside a record, which stays valid JSON', () => {
  const message = {data: {orderId: '5', note: 'x'.repeat(100_000)}, sentTime: 1};
  expect(JSON.parse(toLogText(message))).toEqual({data: {orderId: '5', note: 'x'.repeat(2000)}, sentTime: 1});
});
