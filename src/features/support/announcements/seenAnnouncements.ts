import type {ViewToken} from 'react-native';

import {getCurrentRoute} from '@/base/navigate';

import {announcementTracker} from '@/shared/support/announcementTracker';
import type {Announcement} from './state/announcement';

/** Returns the arguments for the list events of `announcementTracker`. */
export const trackingArgs = ({category, mid}: Announcement, index: number) =>
  [category ?? '', String(mid), {position: String(index + 1)}] as const;

const SETTLE_DELAY_MS = 500;

/**
 * Returns list props that track each announcement once: when scrolling has stopped, and at least half of the row is
 * visible.
 */
export function createSeenReporter() {
  const reported = new Set<string>();
  let visible: ViewToken<Announcement>[] = [];
  let hasMomentum = false;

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
      hasMomentum = true;
    },
    onMomentumScrollEnd: () => {
      if (getCurrentRoute() === 'announcementGroup') report();
      hasMomentum = false;
    },
    onScrollEndDrag: () => {
      if (!hasMomentum) setTimeout(report, SETTLE_DELAY_MS);
    },
  };
}
