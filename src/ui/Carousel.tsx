import {type ReactNode, useEffect, useRef, useState} from 'react';
import {
  type Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';

import {useInterval} from '@/base/useInterval';

import {addMouseSwipe, removeFromTabOrder} from './press';

type Props<Item> = {
  data: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** Width of one page. A wider carousel shows several. */
  width: number;
  /** Continues with the first page after the last. */
  loop?: boolean;
  /** Turns the page every five seconds. Pass `useIsScreenVisible()`, so that a hidden carousel rests. */
  autoPlay?: boolean;
  scrollEnabled?: boolean;
  /** Follows the position: 1.5 is halfway from the second page to the third. */
  progress?: Animated.Value;
  onMove?: (isMoving: boolean) => void;
  /** Called with the page on which the carousel came to rest. */
  onSettle?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const TURN_AFTER_MS = 5000;

/** Milliseconds without a scroll event until a scroll counts as ended. Browsers don't report the end. */
const REST_AFTER = 150;

/** Shows one page at a time. The user swipes to the next one, or it comes by itself. */
export function Carousel<Item>({
  data,
  renderItem,
  width,
  loop = false,
  autoPlay = false,
  scrollEnabled = true,
  progress,
  onMove,
  onSettle,
  style,
  testID,
}: Props<Item>) {
  const view = useRef<ScrollView>(null);
  const pageIndex = useRef(0);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The ref changes at once, and the state only with the next render.
  const isMovingNow = useRef(false);
  const [isMoving, setIsMoving] = useState(false);
  const updateIsMoving = (isNow: boolean) => {
    if (isMovingNow.current === isNow) return;
    isMovingNow.current = isNow;
    setIsMoving(isNow);
    onMove?.(isNow);
  };

  // With `loop`, the pages are drawn three times, and the carousel rests in the middle set: each page has neighbours.
  // The `index` of a page is its place in `data`, and its `position` the place among all drawn pages.
  const isLooping = loop && data.length > 1;
  const firstPosition = isLooping ? data.length : 0;
  const pages = isLooping ? [...data, ...data, ...data] : data;

  const scrollToPage = (index: number, animated: boolean) =>
    view.current?.scrollTo({x: (firstPosition + index) * width, animated});
  const turn = (by: number) => scrollToPage(pageIndex.current + by, true);

  const settleAt = (position: number) => {
    pageIndex.current = position % data.length;
    updateIsMoving(false);
    const isCopy = position !== firstPosition + pageIndex.current;
    if (isCopy) scrollToPage(pageIndex.current, false);
    onSettle?.(pageIndex.current);
  };

  // The first scroll event begins a movement. The movement ends once the carousel is on a page, and no event has come
  // for `REST_AFTER` milliseconds.
  const handleScroll = ({
    nativeEvent: {contentOffset, contentSize, layoutMeasurement},
  }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {x} = contentOffset;
    const position = Math.round(x / width);
    progress?.setValue((x / width) % data.length);
    clearTimeout(restTimer.current);

    // If several pages are visible, the last one can't reach its own position.
    const isAtEnd = x + layoutMeasurement.width > contentSize.width - 2;
    const isOnPage = Math.abs(x - position * width) < 2 || isAtEnd;
    const isOnCurrentPage = isOnPage && position === firstPosition + pageIndex.current;
    if (isOnCurrentPage && !isMovingNow.current) return;
    updateIsMoving(true);
    // Between two pages, the carousel is still moving, or the user holds it.
    if (isOnPage) restTimer.current = setTimeout(() => settleAt(position), REST_AFTER);
  };

  useEffect(() => () => clearTimeout(restTimer.current), []);
  useInterval(() => turn(1), autoPlay && !isMoving && data.length > 1 ? TURN_AFTER_MS : null);

  return (
    <ScrollView
      ref={scrollView => {
        view.current = scrollView;
        addMouseSwipe(scrollView, by => scrollEnabled && turn(by));
      }}
      horizontal
      // For browsers, which ignore `snapToInterval`.
      pagingEnabled
      snapToInterval={width}
      decelerationRate="fast"
      disableIntervalMomentum
      scrollEnabled={scrollEnabled}
      scrollEventThrottle={16}
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={() => {
        pageIndex.current = Math.max(Math.min(pageIndex.current, data.length - 1), 0);
        scrollToPage(pageIndex.current, false);
      }}
      onScroll={handleScroll}
      style={style}
      testID={testID}
    >
      {pages.map((item, position) => {
        const index = position % data.length;
        const isCopy = position !== firstPosition + index;
        return (
          // All pages are as high as the highest one.
          <View
            key={position}
            ref={view => {
              // React calls this function after each render, since each render makes a new function. So new buttons are
              // found, too.
              if (isCopy) removeFromTabOrder(view);
            }}
            aria-hidden={isCopy}
            style={{width, flexGrow: 1}}
          >
            {renderItem(item, index)}
          </View>
        );
      })}
    </ScrollView>
  );
}
