/*
 * Checks that a second call with the same key sends the first call's data again while the outcome
 * is unknown, so the prepared value 'second' is never sent.
 */
import {NoResult} from '@/store/serverAnswer';
import {createSender} from './createSender';

it('a retry sends the same data if the response had no result', async () => {
  const sendBill = createSender<string>();
  const createData = jest.fn().mockReturnValueOnce('first').mockReturnValueOnce('second');
  const sent: string[] = [];
  const send = async (data: string) => {
    sent.push(data);
    throw new NoResult();
  };
  await sendBill('key', createData, send);
  await sendBill('key', createData, send);
  expect(sent).toEqual(['first', 'first']);
});
