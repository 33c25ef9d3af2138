import type {FlashList, FlashListProps} from '@shopify/flash-list';
import {useState} from 'react';
import type {ScrollViewProps, ViewStyle} from 'react-native';

import {lazyComponent} from './lazyComponent';
import {ScrollView} from './ScrollView';
import {useSafeRenderItem} from './useSafeRenderItem';
import {WaitingPage} from './WaitingPage';

// Otherwise browsers keep the spinner at the end in view when rows come in, and so load page after page.
const noScrollAnchoring = {overflowAnchor: 'none'} as ViewStyle;

// With a new function each time, the list would redraw everything.
const drawScrollView = ({style, ...props}: ScrollViewProps) => (
  <ScrollView {...props} style={[style, noScrollAnchoring]} />
);

/**
 * `FlashList`, for hundreds of rows of different heights. Browsers load its code on first use. Pass the same `data`
 * array while the rows are the same: with a new one, the list requests its next page again.
 */
export const LongList = lazyComponent(async () => {
  const {FlashList} = await import('@shopify/flash-list');
  function SafeFlashList({renderItem, ...props}: FlashListProps<unknown>) {
    const [isAtTop, setIsAtTop] = useState(true);
    return (
      <FlashList
        renderScrollComponent={drawScrollView}
        renderItem={useSafeRenderItem(renderItem)}
        // If rows come in above, the visible rows stay in place. Only at the top, the new rows show instead.
        maintainVisibleContentPosition={{disabled: isAtTop}}
        onScroll={({nativeEvent}) => setIsAtTop(nativeEvent.contentOffset.y <= 0)}
        {...props}
      />
    );
  }
  return {default: SafeFlashList};
}, WaitingPage) as typeof FlashList;
