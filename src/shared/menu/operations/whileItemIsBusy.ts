import {backgroundTimer} from '@/device/backgroundTimer';
import type {AppDispatch} from '@/store/types';

import {eventMenu} from '../state/menu';

const LONGEST_WAIT = 25_000;

/**
 * Keeps an item's switch from being turned for as long as the work takes. When no answer comes, staff get it back to try
 * again.
 */
export async function whileItemIsBusy<Result>(
  dispatch: AppDispatch,
  id: string,
  work: () => Promise<Result>,
): Promise<Result> {
  const release = () => void dispatch(eventMenu.removeStatusChangeFetchingMenuId(id));
  dispatch(eventMenu.addStatusChangeFetchingMenuId(id));
  const timer = backgroundTimer.setTimeout(release, LONGEST_WAIT);
  try {
    return await work();
  } finally {
    backgroundTimer.clearTimeout(timer);
    release();
  }
}
