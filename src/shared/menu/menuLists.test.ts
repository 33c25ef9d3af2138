/*
 * Checks how many new items `withNewItemsFirst` lifts from the end of a list to its top, and when
 * it stops. Strings stand for the lists: they become items and entries, and the result is joined
 * again for the comparison.
 */
import {withNewItemsFirst} from './menuLists';

/** Each letter is an item. `made`: the new items, newest first; a capital letter is an item of another group. */
test.each`
  situation                                                 | stored     | made     | shown
  ${'no item is new'}                                       | ${'abc'}   | ${''}    | ${'abc'}
  ${'two items are new'}                                    | ${'abcxy'} | ${'yx'}  | ${'yxabc'}
  ${'all items are new'}                                    | ${'xyz'}   | ${'zyx'} | ${'zyx'}
  ${'a colleague has sorted the new items'}                 | ${'yxz'}   | ${'zyx'} | ${'zyx'}
  ${'a colleague has moved the new item'}                   | ${'axbc'}  | ${'x'}   | ${'axbc'}
  ${'a colleague has moved the older one of two new items'} | ${'axbcy'} | ${'yx'}  | ${'yaxbc'}
  ${'a colleague has deleted a new item'}                   | ${'abx'}   | ${'yx'}  | ${'xab'}
  ${'an item is new in another group'}                      | ${'abcx'}  | ${'X'}   | ${'abcx'}
`('$situation: $stored is shown as $shown', ({stored, made, shown}: Record<string, string>) => {
  const items = [...(stored ?? '')].map(id => ({id}));
  // `X` becomes id `x` in group `there`, so the filter for `here` drops it.
  const entries = [...(made ?? '')].map(id => ({
    id: id.toLowerCase(),
    groupIds: [id === id.toLowerCase() ? 'here' : 'there'],
  }));
  // With `axbcy` and `yx`, `y` matches the last item but `x` meets `c`, so only `y` moves.
  expect(
    withNewItemsFirst(items, entries, 'here')
      .map(({id}) => id)
      .join(''),
  ).toBe(shown);
});
