/** By list: the number of the request whose response is shown. */
const shownRequests = new Map<string, number>();
let lastRequest = 0;

/**
 * Call this right before a request, and the returned function once, when the response is there. That function notes the
 * response as shown, or returns false if
 * - the scope has changed, such as the shop or the tab
 * - the response to a newer request is shown already
 * - the request was for the next page of a list, and the list was loaded again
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
    const isListReloaded = shown !== shownAtStart;
    const isNewerShown = shown !== undefined && shown > request;
    const isStale = isNextPage ? isListReloaded : isNewerShown;
    if (isStale || getScope() !== scope) return false;
    if (!isNextPage) shownRequests.set(list, request);
    return true;
  };
}
