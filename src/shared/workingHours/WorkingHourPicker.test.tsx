/*
 * Checks that the picker passes each user action to its own callback, and that its 24-hour switch
 * can be left out.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';

import {dateLib} from '@/i18n/dates';
import {Wheel} from '@/ui/datePicker/Wheel';

import {WorkingHourPicker} from './WorkingHourPicker';

/**
 * The tests share these mocks. The exact call counts in the first test rely on no earlier test
 * having triggered them.
 */
const handlers = {
  changeIs24Hour: jest.fn(),
  onChangeStartTime: jest.fn(),
  onChangeEndTime: jest.fn(),
  resetState: jest.fn(),
  onSetTime: jest.fn(),
};
/**
 * The fixed day makes equal times equal values, so `toEqual` can compare them.
 */
const at = (time: string) => dateLib(`2026-01-10T${time}`);

const open = (props?: Partial<ComponentProps<typeof WorkingHourPicker>>) =>
  render(<WorkingHourPicker isVisible is24Hr={false} start={at('09:30')} end={at('23:59')} {...handlers} {...props} />);

it('calls a separate callback for each change', () => {
  open();
  // The wheels come in render order, opening time first.
  const [opening, closing] = screen.UNSAFE_getAllByType(Wheel);
  expect([opening?.props.date, closing?.props.date]).toEqual([at('09:30').toDate(), at('23:59').toDate()]);

  // Calls the prop as a turned wheel would. The picker has to convert the `Date` back for its
  // callback.
  opening?.props.setDate(at('10:00').toDate());
  expect(handlers.onChangeStartTime.mock.calls).toEqual([[at('10:00')]]);
  expect(handlers.onChangeEndTime).not.toHaveBeenCalled();

  fireEvent(screen.getByTestId('workingHourPicker_24hours'), 'valueChange', true);
  expect(handlers.changeIs24Hour).toHaveBeenCalledWith(true);
  fireEvent.press(screen.getByTestId('dateTimePicker_cancel'));
  expect([handlers.resetState.mock.calls.length, handlers.onSetTime.mock.calls.length]).toEqual([1, 0]);
});

it('hides the 24-hour switch if canSelect24Hr is false', () => {
  open({canSelect24Hr: false});
  expect(screen.queryByTestId('workingHourPicker_24hours')).toBeNull();
});
