import {facts} from '@/device/facts';
import type {ReadingPlace} from '@/device/webPage/types';

/** Points. This close to its end, a document counts as read. */
const MARGIN = 20;

/** True if the user has reached the end. The position doesn't count while the page is zoomed (iOS) or pulled down. */
export function isReadToEnd({offset, visibleHeight, contentHeight, zoomScale}: ReadingPlace): boolean {
  const isAtRest = facts.os === 'ios' ? zoomScale === 1 : offset >= 0;
  return isAtRest && visibleHeight + offset >= contentHeight - MARGIN;
}
