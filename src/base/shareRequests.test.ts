/*
 * Counts the calls of a mocked `send` to show when `shareRequests` reuses a request.
 */
import {shareRequests} from './shareRequests';

it('equal calls at the same moment share one request, and later calls send a new one', async () => {
  const send = jest.fn(async (shop: number, user: number) => ({shop, user}));
  const getStatus = shareRequests(send);
  const [first, second, other] = await Promise.all([getStatus(1, 7), getStatus(1, 7), getStatus(2, 7)]);
  expect([second === first, other, send.mock.calls]).toEqual([
    true,
    {shop: 2, user: 7},
    [
      [1, 7],
      [2, 7],
    ],
  ]);
  await new Promise(resolve => setTimeout(resolve, 5));
  // Both answers have equal fields, so only `toBe`, which compares identity, reveals a new
  // request.
  expect(await getStatus(1, 7)).not.toBe(first);
});
