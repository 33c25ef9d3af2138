import {closings} from './closings';
import {findBroken} from './story';

// Each is dozens of stories, and the machine may be busy.
jest.setTimeout(600_000);

it.each(closings)('an order closes the shop, and %s gets lost or hangs', async (_, stories) => {
  expect(await findBroken(stories)).toEqual([]);
});
