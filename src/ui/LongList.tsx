import type {FlashList} from '@shopify/flash-list';

import {onFirstUse} from './onFirstUse';
import {WaitingPage} from './WaitingPage';

/** `FlashList`, for hundreds of rows of different heights. It stays out of the code that browsers load at the start. */
export const LongList = onFirstUse(
  async () => ({default: (await import('@shopify/flash-list')).FlashList}),
  WaitingPage,
) as typeof FlashList;
