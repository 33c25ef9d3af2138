/*
 * Checks that a repeated event is recognised within a run and after a restart, except across
 * browser pages, and that old ids are deleted. `stored` plays the device's storage, and each
 * `restart` loads `dedupe` afresh with a copy of it.
 */
import {stored} from '@/device/storage/index.memory';

/** The app after a restart: it has only what the device kept. */
async function restart() {
  // Empties the set of seen ids in memory, and also the in-memory storage, which is why the
  // entries are copied over.
  jest.resetModules();
  const memory = await import('@/device/storage/index.memory');
  for (const [key, value] of stored) memory.stored.set(key, value);
  return {...(await import('./dedupe')), kept: memory.stored};
}

it('an event that comes twice is recognised, at the same time and after a restart', async () => {
  const {dedupe, kept} = await restart();
  expect(await Promise.all([dedupe('a'), dedupe('a')])).toEqual([true, false]);
  // The restarted app wrote to its own copy, and the next restart reads only `stored`.
  stored.set('notification/a', kept.get('notification/a') ?? '');
  expect(await (await restart()).dedupe('a')).toBe(false);
});

it('each page of a browser handles an event, although the pages share their storage', async () => {
  const openPage = async () => {
    const page = await restart();
    (await import('@/device/facts')).facts.os = 'web';
    return page;
  };
  const first = await openPage();
  expect([await first.dedupe('b'), await first.dedupe('b')]).toEqual([true, false]);
  stored.set('notification/b', String(Date.now()));
  expect(await (await openPage()).dedupe('b')).toBe(true);
});

it('stored ids that are older than an hour are deleted, and nothing else', async () => {
  const {gc, kept} = await restart();
  kept.clear();
  // The two times lie one second on either side of an hour. `abc` gives NaN, which is never
  // greater, so that key stays.
  const now = Date.now();
  const young = String(now - 3_599_000);
  kept.set('notification/old', String(now - 3_601_000)).set('notification/young', young);
  kept.set('notification/odd', 'abc').set('printedOrders_5', '1');
  await gc();
  expect([...kept.keys()]).toEqual(['notification/young', 'notification/odd', 'printedOrders_5']);
});
