/*
 * Tests the carousel with fake timers and made-up scroll events, since nothing really scrolls
 * here. Each page is 100 wide, so an offset of 150 is halfway between the pages 1 and 2. The tests
 * read the results from the callbacks, from `progress` and from the calls of `scrollTo`.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Animated, ScrollView} from 'react-native';

import {AppText} from './AppText';
import {Carousel} from './Carousel';

/**
 * `jest.mocked` only changes the type, so `scrollTo` has to be a mock already.
 */
const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
const onSettle = jest.fn();
const onMove = jest.fn();
const progress = new Animated.Value(0);

const carousel = (data: string[], options: {loop?: boolean; autoPlay?: boolean}) => (
  <Carousel
    data={data}
    onMove={onMove}
    onSettle={onSettle}
    progress={progress}
    renderItem={name => <AppText>{name}</AppText>}
    testID="pages"
    width={100}
    {...options}
  />
);

/** Sends a scroll event, and waits until the scroll counts as ended. */
function scroll(x: number, pages: number) {
  const nativeEvent = {contentOffset: {x}, contentSize: {width: pages * 100}, layoutMeasurement: {width: 100}};
  fireEvent.scroll(screen.getByTestId('pages'), {nativeEvent});
  // Longer than the 150 ms after which a scroll counts as ended, and far shorter than the 5000 ms
  // between two turns.
  act(() => jest.advanceTimersByTime(200));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => {
  jest.useRealTimers();
});

it('a carousel calls onSettle when it rests on a page, but not while the user holds it between two pages', () => {
  render(carousel(['a', 'b', 'c'], {}));
  // The nearest page is 2, at 200, which is 50 away. So no rest timer starts, and the carousel
  // still counts as moving.
  scroll(150, 3);
  expect([onSettle.mock.calls, progress]).toEqual([[], expect.objectContaining({_value: 1.5})]);
  expect(onMove).toHaveBeenLastCalledWith(true);
  scroll(200, 3);
  expect(onSettle.mock.calls).toEqual([[2]]);
  expect(onMove).toHaveBeenLastCalledWith(false);
});

it('a looping carousel turns from the last page to the first, and has each page only once for screen readers', () => {
  render(carousel(['a', 'b'], {loop: true, autoPlay: true}));
  expect(screen.getAllByText(/./)).toHaveLength(2);
  // Two pages drawn three times are 600 wide. The middle set begins at position 2, so at 200.
  fireEvent(screen.getByTestId('pages'), 'contentSizeChange', 600, 50);
  expect(scrollTo).toHaveBeenLastCalledWith({x: 200, animated: false});
  // The carousel already rests on this page, so the event is ignored and `onSettle` isn't called.
  scroll(200, 6);

  act(() => jest.advanceTimersByTime(5000));
  expect(scrollTo).toHaveBeenLastCalledWith({x: 300, animated: true});
  scroll(300, 6);
  act(() => jest.advanceTimersByTime(5000));
  expect(scrollTo).toHaveBeenLastCalledWith({x: 400, animated: true});
  scroll(400, 6);
  // From the copy of the first page the carousel jumps to the page itself, without another call of onSettle.
  expect(scrollTo).toHaveBeenLastCalledWith({x: 200, animated: false});
  scroll(200, 6);
  expect(onSettle.mock.calls).toEqual([[1], [0]]);
});

it('a carousel with a single page never scrolls', () => {
  render(carousel(['a'], {loop: true, autoPlay: true}));
  // Time for four turns, if a single page could turn.
  act(() => jest.advanceTimersByTime(20_000));
  expect(scrollTo).not.toHaveBeenCalled();
});
