import {justMadeFirst} from './menuLists';

/** `made`: the newest first. Capitals were made in another group. */
test.each`
  what                                   | stored     | made     | shown
  ${'nothing was made'}                  | ${'abc'}   | ${''}    | ${'abc'}
  ${'the newest stands first'}           | ${'abcxy'} | ${'yx'}  | ${'yxabc'}
  ${'all are new'}                       | ${'xyz'}   | ${'zyx'} | ${'zyx'}
  ${'a colleague has sorted new ones'}   | ${'yxz'}   | ${'zyx'} | ${'zyx'}
  ${'a colleague has put one elsewhere'} | ${'axbc'}  | ${'x'}   | ${'axbc'}
  ${'one was made after that'}           | ${'axbcy'} | ${'yx'}  | ${'yaxbc'}
  ${'a colleague has deleted one'}       | ${'abx'}   | ${'yx'}  | ${'xab'}
  ${'one was made in another group'}     | ${'abcx'}  | ${'X'}   | ${'abcx'}
`('$what: $stored is shown as $shown', ({stored, made, shown}: Record<string, string>) => {
  const items = [...(stored ?? '')].map(id => ({id}));
  const entries = [...(made ?? '')].map(id => ({
    id: id.toLowerCase(),
    groupIds: [id === id.toLowerCase() ? 'here' : 'there'],
  }));
  expect(
    justMadeFirst(items, entries, 'here')
      .map(({id}) => id)
      .join(''),
  ).toBe(shown);
});
