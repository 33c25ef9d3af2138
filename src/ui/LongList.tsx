import type {FlashList, FlashListProps} from '@shopify/flash-list';

import {onFirstUse} from './onFirstUse';
import {ScrollView} from './ScrollView';
import {WaitingPage} from './WaitingPage';

/** `FlashList`, for hundreds of rows of different heights. It stays out of the code that browsers load at the start. */
export const LongList = onFirstUse(async () => {
  const {FlashList} = await import('@shopify/flash-list');
  return {default: (props: FlashListProps<unknown>) => <FlashList renderScrollComponent={ScrollView} {...props} />};
}, WaitingPage) as typeof FlashList;
