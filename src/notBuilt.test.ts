import {readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';

/** What built code calls and nobody has built yet. Take a name off when you build it; never add one. */
const waiting: string[] = [];

test('the operations that still wait to be built', () => {
  const found = readdirSync(__dirname, {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap(file => [
      ...readFileSync(path.join(__dirname, file), 'utf8').matchAll(/notBuilt(?:Component(?:<.+>)?)?\('([^']+)'\)/g),
    ])
    .map(match => match[1]);
  expect([...new Set(found)].sort()).toEqual(waiting);
});
