import type {ViewToken} from 'react-native';

import {getCurrentRoute} from '@/base/navigate';

import {announcementTracker} from '@/shared/support/announcementTracker';
import type {Announcement} from './state/announcement';

/** Arguments for the list events of `announcementTracker`. */
export const trackingArgs = ({category, mid}: Announcement, index: number) =>
  [category ?? '', String(mid), {position: String(index + 1)}] as const;

const DELAY_AFTER_DRAG_MS = 500;

/**
 * Returns list props that track each announcement once: when scrolling has stopped, and at least half of the row is
 * visible.
 */
export function createSeenReporter() {
  const reported = new Set<string>();
  let visible: ViewToken<Announcement>[] = [];
  let isFlinging = false;

  const report = () => {
    for (const {item, index} of visible) {
      if (!item.category || reported.has(item.id)) continue;
      reported.add(item.id);
      announcementTracker.impressionAnnouncementList(...trackingArgs(item, index ?? 0));
    }
  };

  return {
    viewabilityConfig: {itemVisiblePercentThreshold: 50},
    onViewableItemsChanged: ({viewableItems}: {viewableItems: ViewToken<Announcement>[]}) => {
      visible = viewableItems;
    },
    onMomentumScrollBegin: () => {
      isFlinging = true;
    },
    onMomentumScrollEnd: () => {
      // A fling may end after staff have opened another screen.
      if (getCurrentRoute() === 'announcementGroup') report();
      isFlinging = false;
    },
    onScrollEndDrag: () => {
      if (!isFlinging) setTimeout(report, DELAY_AFTER_DRAG_MS);
    },
  };
}
