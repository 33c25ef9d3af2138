type Page<Item> = {data: readonly Item[]; nextPage?: string | null};
type Ask<Item> = (token?: string) => Promise<Page<Item>>;

/** A list that comes page by page, until it has that many entries. Fails where one of its pages doesn't come. */
export async function firstPages<Item>(ask: Ask<Item>, count: number) {
  let {data, nextPage} = await ask();
  while (nextPage && data.length < count) {
    const page = await ask(nextPage);
    data = [...data, ...page.data];
    nextPage = page.nextPage;
  }
  return {data: [...data], nextPage};
}

/** All entries of such a list. */
export const allPages = async <Item>(ask: Ask<Item>): Promise<Item[]> => (await firstPages(ask, Infinity)).data;
