import {readdirSync, readFileSync} from 'node:fs';
import {playStory} from './story';

const folder = `${__dirname}/stories`;

it.each(readdirSync(folder))('%s', async name => {
  const {broken} = await playStory(readFileSync(`${folder}/${name}`, 'utf8'));
  expect(broken).toBeUndefined();
});
