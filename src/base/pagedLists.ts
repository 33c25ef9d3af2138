type Page<Item> = {data: readonly Item[]; nextPage?: string | null};
type Ask<Item> = (token?: string) => Promise<Page<Item>>;

/**
 * A list that comes page by page, until it has as many entries as the one that it replaces: that may grow meanwhile. Fails
 * where one of its pages doesn't come.
 */
export async function loadFirstPages<Item>(ask: Ask<Item>, getCount: () => number) {
  let {data, nextPage} = await ask();
  while (nextPage && data.length < getCount()) {
    const page = await ask(nextPage);
    data = [...data, ...page.data];
    nextPage = page.nextPage;
  }
  return {data: [...data], nextPage};
}

/** All entries of such lists. */
export const loadAllPages = async <Item>(...lists: Ask<Item>[]): Promise<Item[]> =>
  (await Promise.all(lists.map(ask => loadFirstPages(ask, () => Infinity)))).flatMap(({data}) => data);

async function findIn<Item>(ask: Ask<Item>, fits: (item: Item) => boolean, token?: string): Promise<Item | undefined> {
  const {data, nextPage} = await ask(token);
  return data.find(fits) ?? (nextPage ? findIn(ask, fits, nextPage) : undefined);
}

/**
 * The entry that fits, in whichever of such lists it is; nothing where none has it. The page with it is enough: others that
 * fail, or never come, hold nobody up.
 */
export const findInPages = <Item>(lists: readonly Ask<Item>[], fits: (item: Item) => boolean) =>
  new Promise<Item | undefined>((resolve, reject) => {
    const searches = lists.map(async ask => {
      const found = await findIn(ask, fits);
      if (found !== undefined) resolve(found);
    });
    void Promise.allSettled(searches)
      .then(() => Promise.all(searches))
      .then(() => resolve(undefined), reject);
  });
