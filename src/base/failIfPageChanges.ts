import {failIfStale} from './failIfStale';
import {navigationRef} from './navigate';

/**
 * For a request whose response opens something above the page in front. Fails if another page is in front by then, such
 * as a new order. `showFailure` ignores this failure. Don't use it to save a change: staff must learn of a failed save
 * on any page.
 */
export function failIfPageChanges<Result>(send: () => Promise<Result>): Promise<Result> {
  const getPageInFront = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.key;
  const page = getPageInFront();
  return failIfStale(() => getPageInFront() === page, 'Another page is in front by now', send);
}
