/** For each subject, such as a list: the number of the question whose answer is shown. */
const shownRequests = new Map<string, number>();
let lastRequest = 0;

/**
 * Call it before a request; the returned test tells, once the answer is there, whether it may still be shown. It may not
 * when the place that it was asked for has changed (the shop, the tab), or when a later question was answered already.
 * The next page of a list only fits behind the list for which it was asked.
 */
export function createLatestRequestCheck(
  list: string,
  getScope: () => unknown,
  {isNextPage = false} = {},
): () => boolean {
  const scope = getScope();
  const shownAtStart = shownRequests.get(list);
  const request = ++lastRequest;
  return () => {
    const shown = shownRequests.get(list);
    const isStale = isNextPage ? shown !== shownAtStart : shown !== undefined && shown > request;
    if (isStale || getScope() !== scope) return false;
    if (!isNextPage) shownRequests.set(list, request);
    return true;
  };
}
