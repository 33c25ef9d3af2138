import {facts} from '@/device/facts';
import type {ReadingPlace} from '@/device/webPage/types';

/** So close to its end, in points, a document counts as read. */
const MARGIN = 20;

/** Whether the reader has come to the end. Pulled down or zoomed, a page tells nothing of how far that is. */
export function isReadToEnd({offset, visibleHeight, contentHeight, zoomScale}: ReadingPlace): boolean {
  const isAtRest = facts.os === 'ios' ? zoomScale === 1 : offset >= 0;
  return isAtRest && visibleHeight + offset >= contentHeight - MARGIN;
}
