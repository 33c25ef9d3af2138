import Fuse from 'fuse.js';

import type {FoundMenuItem} from '@/shared/menu/state/searchMenuItems';

const keys = ['name.primary', 'name.thai', 'name.english'];

/**
 * Returns a search by name that tolerates typing errors. Each typed word must match, in any order. The best matches
 * come first. `threshold`: from 0 for exact matches to 1 for any match.
 */
export function createMenuSearch(items: readonly FoundMenuItem[], threshold: number) {
  const fuse = new Fuse(items, {keys, threshold, ignoreLocation: true, includeScore: true});
  return (text: string): FoundMenuItem[] => {
    const words = text.split(/\s+/).filter(Boolean);
    // For each word, the items that match it. A lower score is a better match.
    const matches = words.map(word => new Map(fuse.search(word).map(({item, score = 0}) => [item, score])));
    const totalScore = (item: FoundMenuItem) => matches.reduce((sum, scores) => sum + (scores.get(item) ?? 0), 0);
    const found = [...(matches[0]?.keys() ?? [])].filter(item => matches.every(scores => scores.has(item)));
    return found.sort((one, other) => totalScore(one) - totalScore(other));
  };
}
