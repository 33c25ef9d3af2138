/*
 * Scrolls the columns of Android's wheel by firing their end-of-scroll events, and checks offsets
 * and reported times.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {ScrollView} from 'react-native';

import {Wheel} from './Wheel.android';

it("Android's wheel changes hours and minutes in steps", () => {
  const date = new Date(2026, 0, 10, 9, 30);
  const setDate = jest.fn();
  render(<Wheel date={date} maxDate={date} minDate={date} minuteInterval={30} mode="time" setDate={setDate} />);
  const [hours, minutes] = screen.UNSAFE_getAllByType(ScrollView);
  const stopAt = (column: typeof hours, y: number) =>
    column && fireEvent(column, 'momentumScrollEnd', {nativeEvent: {contentOffset: {y}}});

  // Rows are 40 high: hour 9 is at 360, and minute 30, the second row in steps of 30, at 40.
  expect([hours?.props.contentOffset.y, minutes?.props.contentOffset.y]).toEqual([360, 40]);
  stopAt(hours, 360.4);
  expect(setDate).not.toHaveBeenCalled();
  stopAt(hours, 920);
  stopAt(minutes, 0);
  // `date` stays 9:30 because `setDate` is a mock, so the second call has hour 9, not 23.
  expect(setDate.mock.calls).toEqual([[new Date(2026, 0, 10, 23, 30)], [new Date(2026, 0, 10, 9, 0)]]);
});
