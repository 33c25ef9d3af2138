import {use, useEffect} from 'react';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

import {TABBAR_HEIGHT, TABBAR_SPACE} from '@/base/constants/tabBar';

import {createPresenceStore} from './presenceStore';
import {Space} from './tokens';

// Bars at the foot of a page push the notices up, and the notices lengthen the page.

type Heights = ReturnType<typeof createPresenceStore<number>>;

/** Heights of the bars at the foot of pages. Notices stay above them. */
const footHeights: Heights = createPresenceStore();

/** How much notices and other floating views cover at the bottom. Pages end with free space of this height. */
const coveredHeights: Heights = createPresenceStore();

const useReport = (heights: Heights, height: number) => useEffect(() => heights.add(height), [heights, height]);

const useGreatest = (heights: Heights) => heights.useCombined(all => Math.max(0, ...all));

/** Reports the height of a bar at the foot of a page. */
export const useReportFootHeight = (height: number) => useReport(footHeights, height);

/** Reports how much the caller covers at the bottom. */
export const useReportCoveredHeight = (height: number) => useReport(coveredHeights, height);

export const useCoveredHeight = () => useGreatest(coveredHeights);

/** The lowest position of notices: above the tab bar and most bars of screens, so that notices rarely move. */
const LOWEST = TABBAR_HEIGHT + TABBAR_SPACE;

/** Returns how far notices are from the bottom edge: above the tab bar and the front screen's `Foot`. */
export const useNoticesBottom = () =>
  Math.max(LOWEST, useGreatest(footHeights) + Space.S8) + (use(SafeAreaInsetsContext)?.bottom ?? 0);
