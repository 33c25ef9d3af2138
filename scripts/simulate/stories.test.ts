import {readdirSync, readFileSync} from 'node:fs';
import {read} from './steps';
import {playStory} from './story';

const folder = `${__dirname}/stories`;

it.each(readdirSync(folder))('%s', async name => {
  const story = readFileSync(`${folder}/${name}`, 'utf8');
  const {broken, played} = await playStory(story);
  expect(broken).toBeUndefined();
  // All invariants also hold if a step isn't possible, or an edit isn't saved. Such a scenario would test nothing.
  expect(played.steps).toEqual(read(story));
  const {people, shop} = played;
  const isSent = ({order}: {order?: number}) => shop.network.requestsFor(`updateFoodOrderItem ${order}`).length > 0;
  expect(people.pressed.filter(press => /save/i.test(press.what) && !isSent(press))).toEqual([]);
});
