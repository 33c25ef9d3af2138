import Fuse from 'fuse.js';

import type {FoundMenuItem} from '@/shared/menu/state/searchMenuItems';

const keys = ['name.primary', 'name.thai', 'name.english'];

/**
 * Finds items by their names, typed roughly and in any order: every word must fit. The best come first. `threshold` goes
 * from 0, for exact matches, to 1, for anything.
 */
export function createMenuSearch(items: readonly FoundMenuItem[], threshold: number) {
  const fuse = new Fuse(items, {keys, threshold, ignoreLocation: true, includeScore: true});
  return (text: string): FoundMenuItem[] => {
    const [first = new Map<FoundMenuItem, number>(), ...others] = text
      .split(/\s+/)
      .filter(Boolean)
      .map(word => new Map(fuse.search(word).map(({item, score = 0}) => [item, score])));
    return [...first.keys()]
      .filter(item => others.every(found => found.has(item)))
      .map(item => ({item, score: [first, ...others].reduce((sum, found) => sum + (found.get(item) ?? 0), 0)}))
      .sort((one, other) => one.score - other.score)
      .map(({item}) => item);
  };
}
