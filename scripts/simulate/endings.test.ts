import {endings} from './endings';
import {findBroken} from './story';

// Each test plays dozens of scenarios. On a busy machine, that takes minutes.
jest.setTimeout(600_000);

it.each(endings)(
  'an order accepted by %s is printed, or staff are told, wherever the app ends meanwhile',
  async (_, stories) => {
    expect(await findBroken(stories)).toEqual([]);
  },
);
