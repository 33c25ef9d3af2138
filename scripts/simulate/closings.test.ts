import {closings} from './closings';
import {findBroken} from './story';

// Each test plays dozens of scenarios. On a busy machine, that takes minutes.
jest.setTimeout(600_000);

it.each(closings)(
  'staff cancel an order and close the shop, while requests for %s get lost or hang',
  async (_, stories) => {
    expect(await findBroken(stories)).toEqual([]);
  },
);
