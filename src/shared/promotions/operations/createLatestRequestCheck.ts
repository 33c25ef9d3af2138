/** For each subject, such as a list: the number of the question whose answer is shown. */
const shown = new Map<string, number>();
let questions = 0;

/**
 * Call it before a request; the returned test tells, once the answer is there, whether it may still be shown. It may not
 * when the place that it was asked for has changed (the shop, the tab), or when a later question was answered already.
 * The next page of a list only fits behind the list for which it was asked.
 */
export function createLatestRequestCheck(
  subject: string,
  getPlace: () => unknown,
  {isNextPage = false} = {},
): () => boolean {
  const place = getPlace();
  const base = shown.get(subject);
  const question = ++questions;
  return () => {
    const isOvertaken = isNextPage ? shown.get(subject) !== base : question < (shown.get(subject) ?? 0);
    if (isOvertaken || getPlace() !== place) return false;
    if (!isNextPage) shown.set(subject, question);
    return true;
  };
}
