import {failIfStale} from './failIfStale';
import {navigationRef} from './navigate';

/**
 * For a request whose response opens something above the page in front. If another page is in front by then, such as a
 * new order, this throws an error that `showFailure` ignores, so nothing opens there. Don't use it to save a change: if
 * the save fails, staff must learn of it on any page.
 */
export function failIfPageChanges<Result>(send: () => Promise<Result>): Promise<Result> {
  const getPageInFront = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.key;
  const page = getPageInFront();
  return failIfStale(() => getPageInFront() === page, 'Another page is in front by now', send);
}
