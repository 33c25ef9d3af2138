import {navigationRef} from './navigate';
import {whileWanted} from './whileWanted';

/**
 * For a request whose response opens something above the page in front. If another page is in front by then, such as a
 * new order, this fails without an error popup. Don't use it to save: staff must learn of that failure on any page.
 */
export function failIfPageChanges<Result>(send: () => Promise<Result>): Promise<Result> {
  const getPageInFront = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.key;
  const page = getPageInFront();
  return whileWanted(() => getPageInFront() === page, 'Another page is in front by now', send);
}
