type Page<Item> = {data: readonly Item[]; nextPage?: string | null};

/** All entries of a list that comes page by page. Fails where one of its pages doesn't come. */
export async function allPages<Item>(ask: (token?: string) => Promise<Page<Item>>): Promise<Item[]> {
  const {data, nextPage} = await ask();
  const entries = [...data];
  let token = nextPage;
  while (token) {
    const page = await ask(token);
    entries.push(...page.data);
    token = page.nextPage;
  }
  return entries;
}
