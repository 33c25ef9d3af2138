import {readdirSync, readFileSync} from 'node:fs';
import {closings} from './closings';
import {endings} from './endings';
import {findBroken, playStory} from './story';

const folder = `${__dirname}/stories`;

it.each(readdirSync(folder))('%s', async name => {
  const {broken} = await playStory(readFileSync(`${folder}/${name}`, 'utf8'));
  expect(broken).toBeUndefined();
});

it.each(endings)('the app ends after each of its acts while an order is accepted by %s', async (_, stories) => {
  expect(await findBroken(stories)).toEqual([]);
});

it.each(closings)('an order closes the shop, and %s gets lost or hangs', async (_, stories) => {
  expect(await findBroken(stories)).toEqual([]);
});
