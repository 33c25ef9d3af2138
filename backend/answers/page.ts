export interface PageInput {
  token?: string | null;
  size?: number | null;
}

const TOKEN = /^after-(\d+)$/;

/** One page of a list. The token has the number of entries before the page: "after-20". */
export function pageOf<T>(
  list: T[],
  page: PageInput | null | undefined,
  size = 20,
): {data: T[]; nextPage: string | null} {
  const start = Number(page?.token?.match(TOKEN)?.[1] ?? 0);
  const end = start + (page?.size || size);
  return {data: list.slice(start, end), nextPage: end < list.length ? `after-${end}` : null};
}
