import type {FlashList, FlashListProps} from '@shopify/flash-list';
import {useState} from 'react';
import type {ScrollViewProps, ViewStyle} from 'react-native';

import {lazyComponent} from './lazyComponent';
import {ScrollView} from './ScrollView';
import {useSafeRenderItem} from './useSafeRenderItem';
import {WaitingPage} from './WaitingPage';

// The list keeps what is read in its place. Browsers would keep its foot there, too, and run on to the last page with it.
const ownPlace = {overflowAnchor: 'none'} as ViewStyle;

// With another function the list would draw everything anew.
const drawScrollView = ({style, ...props}: ScrollViewProps) => <ScrollView {...props} style={[style, ownPlace]} />;

/** `FlashList`, for hundreds of rows of different heights. It stays out of the code that browsers load at the start. */
export const LongList = lazyComponent(async () => {
  const {FlashList} = await import('@shopify/flash-list');
  function List({renderItem, ...props}: FlashListProps<unknown>) {
    const [isAtTop, setIsAtTop] = useState(true);
    return (
      <FlashList
        renderScrollComponent={drawScrollView}
        renderItem={useSafeRenderItem(renderItem)}
        // What is read keeps its place when rows come in above it. At the top they must be seen.
        maintainVisibleContentPosition={{disabled: isAtTop}}
        onScroll={({nativeEvent}) => setIsAtTop(nativeEvent.contentOffset.y <= 0)}
        {...props}
      />
    );
  }
  return {default: List};
}, WaitingPage) as typeof FlashList;
