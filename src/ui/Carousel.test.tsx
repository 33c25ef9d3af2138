import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Animated, ScrollView} from 'react-native';

import {AppText} from './AppText';
import {Carousel} from './Carousel';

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

/** What the platform sends, and the wait after which a scroll is over. */
function scroll(x: number, pages: number) {
  const nativeEvent = {contentOffset: {x}, contentSize: {width: pages * 100}, layoutMeasurement: {width: 100}};
  fireEvent.scroll(screen.getByTestId('pages'), {nativeEvent});
  act(() => jest.advanceTimersByTime(200));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => {
  jest.useRealTimers();
});

it('tells on which page it rests, not where a finger holds it', () => {
  render(carousel(['a', 'b', 'c'], {}));
  scroll(150, 3);
  expect([onSettle.mock.calls, progress]).toEqual([[], expect.objectContaining({_value: 1.5})]);
  expect(onMove).toHaveBeenLastCalledWith(true);
  scroll(200, 3);
  expect(onSettle.mock.calls).toEqual([[2]]);
  expect(onMove).toHaveBeenLastCalledWith(false);
});

it('goes round by itself, and shows each page once to readers and tests', () => {
  render(carousel(['a', 'b'], {loop: true, autoPlay: true}));
  expect(screen.getAllByText(/./)).toHaveLength(2);
  fireEvent(screen.getByTestId('pages'), 'contentSizeChange', 600, 50);
  expect(scrollTo).toHaveBeenLastCalledWith({x: 200, animated: false});
  scroll(200, 6);

  act(() => jest.advanceTimersByTime(5000));
  expect(scrollTo).toHaveBeenLastCalledWith({x: 300, animated: true});
  scroll(300, 6);
  act(() => jest.advanceTimersByTime(5000));
  expect(scrollTo).toHaveBeenLastCalledWith({x: 400, animated: true});
  scroll(400, 6);
  // The copy of the first page gives way to the page itself, without another word.
  expect(scrollTo).toHaveBeenLastCalledWith({x: 200, animated: false});
  scroll(200, 6);
  expect(onSettle.mock.calls).toEqual([[1], [0]]);
});

it('stands still with one page', () => {
  render(carousel(['a'], {loop: true, autoPlay: true}));
  act(() => jest.advanceTimersByTime(20_000));
  expect(scrollTo).not.toHaveBeenCalled();
});
