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

import {skipsFocus, swipesByMouse} from './press';

type Props<Item> = {
  data: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** Of one page. In a wider carousel the next pages show beside it. */
  width: number;
  /** After the last page comes the first. */
  loop?: boolean;
  /** Turns by itself every five seconds. Ask `useIsScreenVisible` for it. */
  autoPlay?: boolean;
  scrollEnabled?: boolean;
  /** Follows the position without a redraw: 1.5 is halfway from the second page to the third. */
  progress?: Animated.Value;
  /** Hears whether the pages are moving. */
  onMove?: (isMoving: boolean) => void;
  /** Called with the page on which the carousel came to rest. */
  onSettle?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const TURN_AFTER = 5000;

/** Browsers tell no end of a scroll: it is over when nothing has moved for so long. */
const REST = 150;

/** One page after the other, by swipe or by itself. */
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
  const page = useRef(0);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Scroll events come faster than redraws, which only the wait for the next turn needs.
  const moving = useRef(false);
  const [isMoving, setIsMoving] = useState(false);
  const move = (isNow: boolean) => {
    if (moving.current === isNow) return;
    moving.current = isNow;
    setIsMoving(isNow);
    onMove?.(isNow);
  };

  // A ring is drawn three times, and always comes to rest in the middle: there is a next page on both sides.
  const isRing = loop && data.length > 1;
  const first = isRing ? data.length : 0;
  const pages = isRing ? [...data, ...data, ...data] : data;

  const scrollTo = (index: number, animated: boolean) => view.current?.scrollTo({x: (first + index) * width, animated});
  const turn = (by: number) => scrollTo(page.current + by, true);

  const rest = (at: number) => {
    page.current = at % data.length;
    move(false);
    if (at !== first + page.current) scrollTo(page.current, false);
    onSettle?.(page.current);
  };

  const follow = ({
    nativeEvent: {contentOffset, contentSize, layoutMeasurement},
  }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {x} = contentOffset;
    const at = Math.round(x / width);
    progress?.setValue((x / width) % data.length);
    clearTimeout(restTimer.current);

    const isOnPage = Math.abs(x - at * width) < 2 || x + layoutMeasurement.width > contentSize.width - 2;
    if (!moving.current && isOnPage && at === first + page.current) return;
    move(true);
    // Between two pages a finger holds it.
    if (isOnPage) restTimer.current = setTimeout(() => rest(at), REST);
  };

  useEffect(() => () => clearTimeout(restTimer.current), []);
  useInterval(() => turn(1), autoPlay && !isMoving && data.length > 1 ? TURN_AFTER : null);

  return (
    <ScrollView
      ref={scrollView => {
        view.current = scrollView;
        swipesByMouse(scrollView, by => scrollEnabled && turn(by));
      }}
      horizontal
      // Browsers know only this one, and take the pages' own width for it.
      pagingEnabled
      snapToInterval={width}
      decelerationRate="fast"
      disableIntervalMomentum
      scrollEnabled={scrollEnabled}
      scrollEventThrottle={16}
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={() => {
        page.current = Math.max(Math.min(page.current, data.length - 1), 0);
        scrollTo(page.current, false);
      }}
      onScroll={follow}
      style={style}
      testID={testID}
    >
      {pages.map((item, position) => {
        const index = position % data.length;
        const isCopy = position !== first + index;
        return (
          // As high as the highest page.
          <View
            key={position}
            ref={view => {
              // A new function each time, so that it runs at every drawing: the copy may hold new buttons.
              if (isCopy) skipsFocus(view);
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
