type Page<Item> = {data: readonly Item[]; nextPage?: string | null};

/** Loads the page with this token, or the first page without one. */
type LoadPage<Item> = (token?: string) => Promise<Page<Item>>;

/**
 * Loads a list again, from its first page until it is as long as the old list. `getWantedLength`: that length,
 * which grows if the user scrolls on meanwhile. Fails if a page fails.
 */
export async function loadFirstPages<Item>(loadPage: LoadPage<Item>, getWantedLength: () => number) {
  let {data, nextPage} = await loadPage();
  while (nextPage && data.length < getWantedLength()) {
    const page = await loadPage(nextPage);
    data = [...data, ...page.data];
    nextPage = page.nextPage;
  }
  return {data: [...data], nextPage};
}

/** Loads all pages of the lists, and returns their entries in one list. Fails if a page fails. */
export async function loadAllPages<Item>(...lists: LoadPage<Item>[]): Promise<Item[]> {
  const loaded = await Promise.all(lists.map(loadPage => loadFirstPages(loadPage, () => Infinity)));
  return loaded.flatMap(({data}) => data);
}

async function findInList<Item>(
  loadPage: LoadPage<Item>,
  matches: (item: Item) => boolean,
  token?: string,
): Promise<Item | undefined> {
  const {data, nextPage} = await loadPage(token);
  return data.find(matches) ?? (nextPage ? findInList(loadPage, matches, nextPage) : undefined);
}

/**
 * Returns the entry that matches, from any of the lists, or undefined. Doesn't wait for other pages once the entry is
 * found. Fails if a page has failed and the entry isn't on the others.
 */
export const findInPages = <Item>(lists: readonly LoadPage<Item>[], matches: (item: Item) => boolean) =>
  new Promise<Item | undefined>((resolve, reject) => {
    const searches = lists.map(async loadPage => {
      const found = await findInList(loadPage, matches);
      if (found !== undefined) resolve(found);
    });
    // All searches have ended by then, so this only tells whether one has failed.
    const failIfOneFailed = () => Promise.all(searches);
    void Promise.allSettled(searches)
      .then(failIfOneFailed)
      .then(() => resolve(undefined), reject);
  });
