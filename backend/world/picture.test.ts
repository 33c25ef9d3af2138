/*
 * Loads each situation in turn, collects the PNG names in its businesses, menus and orders, and
 * compares them with the folder.
 */
import {readdirSync} from 'node:fs';
import {join} from 'node:path';

import {withAddresses} from './picture';
import {createWorld, situations} from './world';

test('the folder `pictures` has every picture that the situations use', () => {
  const world = createWorld();
  const named = situations.flatMap(({name}) => {
    world.reset(name);
    // The menus are spread into an array because JSON would write a Map as {}.
    const all = JSON.stringify([world.businesses, [...world.menus.values()], world.orders]);
    return withAddresses(all, 'host').match(/(?<=http:\/\/host\/pictures\/)[\w-]+\.png/g) ?? [];
  });
  const drawn = readdirSync(join(__dirname, 'pictures'));
  expect(named).not.toHaveLength(0);
  expect([...new Set(named)].filter(name => !drawn.includes(name))).toEqual([]);
});
