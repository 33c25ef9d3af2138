import {endings} from './endings';
import {findBroken} from './story';

// Each is dozens of stories, and the machine may be busy.
jest.setTimeout(600_000);

it.each(endings)('the app ends after each of its acts while an order is accepted by %s', async (_, stories) => {
  expect(await findBroken(stories)).toEqual([]);
});
