/*
 * Checks which result `findInPages` settles on when lists find the entry, fail or never answer.
 * The fake lists use the page's index as its token, so `list([1], [7])` gives "1" after the first
 * page and null after the second.
 */
import {findInPages} from './pagedLists';

const never = () => new Promise<never>(() => {});
const fails = () => Promise.reject(new Error('No answer'));

/** Returns the loader of a list with these pages. A function stands for a page that fails or never loads. */
const list =
  (...pages: (number[] | (() => Promise<never>))[]) =>
  async (token = '0') => {
    const page = pages[Number(token)] ?? [];
    const nextPage = Number(token) + 1 < pages.length ? String(Number(token) + 1) : null;
    // A page's function runs only when that page is requested, so a failure behind the found entry
    // never happens.
    return {data: typeof page === 'function' ? await page() : page, nextPage};
  };

it.each([
  ['on a later page, in front of a page that fails', [list([1], [7], fails)], 7],
  ['in one list, while others fail or never load', [list(fails), list([1], [7]), list(never)], 7],
  ['in no list', [list([1], [2]), list([3])], undefined],
  ['in no list, but a page has failed', [list([1], [2]), list(fails)], 'No answer'],
  ['behind a page that fails', [list(fails, [7]), list([])], 'No answer'],
])('findInPages searches an entry that is %s', async (_where, lists, expected) => {
  // Turns a failure into its message, so one column can hold either outcome.
  const found = findInPages(lists, entry => entry === 7).catch((failure: Error) => failure.message);
  expect(await found).toBe(expected);
});
