import {facts} from '@/device/facts';
import type {ScrollPosition} from '@/device/webPage/types';

/** Points. This close to its end, a document counts as read. */
const MARGIN = 20;

/** True if the user has reached the end. The position doesn't count while the page is zoomed (iOS) or pulled down. */
export function isReadToEnd({offset, visibleHeight, contentHeight, zoomScale}: ScrollPosition): boolean {
  const isAtRest = facts.os === 'ios' ? zoomScale === 1 : offset >= 0;
  return isAtRest && visibleHeight + offset >= contentHeight - MARGIN;
}
