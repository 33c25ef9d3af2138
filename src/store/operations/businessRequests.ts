// Requests for shops are numbered, since the response to an earlier request may come later than that to a newer one.

let requestCount = 0;
/** By shop: number of the newest request whose response is in the store. Responses to earlier requests are stale. */
const newestInStore = new Map<number, number>();

/** Call this before each request for shops. Returns the request's number. */
export function countRequest(): number {
  requestCount += 1;
  return requestCount;
}

export const isOlderThanStored = (businessId: number, requestNumber: number) =>
  requestNumber < (newestInStore.get(businessId) ?? 0);

/** Call this when the response with this shop goes into the store. */
export function markStored(businessId: number, requestNumber: number) {
  newestInStore.set(businessId, requestNumber);
}

/** Returns a function that is true once the store has the response to a request that began after this call. */
export function createLoadedCheck(businessId: number): () => boolean {
  const requestsBefore = requestCount;
  return () => (newestInStore.get(businessId) ?? 0) > requestsBefore;
}
