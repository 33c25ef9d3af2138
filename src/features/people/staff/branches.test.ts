/*
 * Checks how presses on rows change the chosen branches, and which changes a save sends.
 */
import {changedBranches, toggleBranch, withAllBranches} from './branches';

const all = [-1, 1, 2, 3];

// The order of the ids counts, too: a new id goes to the end, and -1 to the front.
it.each([
  ['an unticked branch', [1], 2, [1, 2]],
  ['the last unticked branch', [3, 1], 2, [-1, 3, 1, 2]],
  ['a ticked branch, with "All branches"', [-1, 3, 1, 2], 1, [3, 2]],
  ['a ticked branch, without "All branches"', [1, 2, 3], 3, [1, 2]],
  ['the unticked "All branches"', [2], -1, all],
  ['the ticked "All branches"', all, -1, []],
])('the chosen ids after a press on %s', (_, chosen, id, expected) => {
  expect(toggleBranch(chosen, id, all)).toEqual(expected);
});

it('a single shop has no row "All branches"', () => {
  const shop = {id: 1, name: 'Siam', posEnabled: false};
  expect(toggleBranch([], 1, [1])).toEqual([1]);
  expect(withAllBranches([shop])).toEqual([shop]);
  expect(withAllBranches([shop, {...shop, id: 2}]).map(({id}) => id)).toEqual([-1, 1, 2]);
});

it('a branch is added again if the response to its removal got lost', () => {
  // Branch 2 is missing from one possible state, so it is sent again; branch 1 is in both and is
  // left out.
  expect(changedBranches([[1, 2], [1]], [1, 2])).toEqual({added: [2], removed: []});
});
