import {findInPages} from './pagedLists';

const never = () => new Promise<never>(() => {});
const fails = () => Promise.reject(new Error('No answer'));

/** A list whose pages hold these numbers. Where one stands for none, its page goes as it says. */
const list =
  (...pages: (number[] | (() => Promise<never>))[]) =>
  async (token = '0') => {
    const page = pages[Number(token)] ?? [];
    const nextPage = Number(token) + 1 < pages.length ? String(Number(token) + 1) : null;
    return {data: typeof page === 'function' ? await page() : page, nextPage};
  };

it.each([
  ['on a later page, before one that fails', [list([1], [7], fails)], 7],
  ['beside lists that fail or never come', [list(fails), list([1], [7]), list(never)], 7],
  ['nowhere', [list([1], [2]), list([3])], undefined],
  ['nowhere, as far as anybody can tell', [list([1], [2]), list(fails)], 'No answer'],
  ['behind a page that fails', [list(fails, [7]), list([])], 'No answer'],
])('finds an entry: %s', async (_where, lists, expected) => {
  const found = findInPages(lists, entry => entry === 7).catch((failure: Error) => failure.message);
  expect(await found).toBe(expected);
});
