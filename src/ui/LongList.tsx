import type {FlashList, FlashListProps} from '@shopify/flash-list';
import type {ScrollViewProps} from 'react-native';

import {onFirstUse} from './onFirstUse';
import {ScrollView} from './ScrollView';
import {useRowsInPlace} from './useRowsInPlace';
import {WaitingPage} from './WaitingPage';

// With another function the list would draw everything anew.
const drawScrollView = (props: ScrollViewProps) => <ScrollView {...props} />;

/** `FlashList`, for hundreds of rows of different heights. It stays out of the code that browsers load at the start. */
export const LongList = onFirstUse(async () => {
  const {FlashList} = await import('@shopify/flash-list');
  const List = ({renderItem, ...props}: FlashListProps<unknown>) => (
    <FlashList renderScrollComponent={drawScrollView} renderItem={useRowsInPlace(renderItem)} {...props} />
  );
  return {default: List};
}, WaitingPage) as typeof FlashList;
