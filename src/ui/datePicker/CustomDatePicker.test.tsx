/*
 * Presses the child of a `CustomDatePicker` and checks what `onDone` receives, with the dialog of
 * Android and with the panel. `facts.os` selects the path and is read during rendering, so a test
 * sets it before `render`.
 */
import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {facts} from '@/device/facts/index.memory';

import {t} from '@/i18n/i18n';

import {AppText} from '../AppText';
import {CustomDatePicker} from './CustomDatePicker';
import {Wheel} from './Wheel';

const start = new Date(2026, 0, 10, 14, 30, 15, 250);
const onDone = jest.fn();

const open = () => fireEvent.press(screen.getByText('Pick'));

beforeEach(() => {
  onDone.mockClear();
});
// `facts` is shared by the tests, and the first one relies on Android being set.
afterEach(() => {
  facts.os = 'android';
});

const picker = (
  <CustomDatePicker initialDate={start} onDone={onDone}>
    <AppText>Pick</AppText>
  </CustomDatePicker>
);

it('on Android the system’s dialog opens, and starts from the last choice', () => {
  const dialog = jest.spyOn(DateTimePickerAndroid, 'open').mockImplementation(() => {});
  const now = jest.spyOn(performance, 'now');
  render(picker);

  now.mockReturnValue(1000);
  open();
  const event = {nativeEvent: {timestamp: 0, utcOffset: 0}};
  // The dialog reports 3 March at midnight. The picker adds the 14:30:15 of `start` and sets the
  // milliseconds to 0, so the 250 are gone from `chosen`.
  act(() => dialog.mock.lastCall?.[0].onValueChange?.(event, new Date(2026, 2, 3)));
  const chosen = new Date(2026, 2, 3, 14, 30, 15);
  expect(onDone.mock.calls).toEqual([[chosen]]);

  now.mockReturnValue(2000);
  open();
  expect(dialog.mock.lastCall?.[0]).toMatchObject({
    value: chosen,
    minimumDate: new Date(1900, 1, 1),
    maximumDate: new Date(2301, 0, 20),
  });
  jest.restoreAllMocks();
});

// Nobody turns the wheel here: 10 January lies after the limit, so opening alone must move the
// date to 3 January, and "Done" returns that.
it('the panel starts with a date within the limits', () => {
  facts.os = 'ios';
  const maxDate = new Date(2026, 0, 3);
  render(
    <CustomDatePicker initialDate={start} maxDate={maxDate} onDone={onDone}>
      <AppText>Pick</AppText>
    </CustomDatePicker>,
  );
  open();
  fireEvent.press(screen.getByTestId('datePickerIos_done'));
  expect(onDone.mock.calls).toEqual([[maxDate]]);
});

it('on iOS a panel opens with the initial date each time, and its done button calls onDone at once', () => {
  jest.useFakeTimers();
  facts.os = 'ios';
  render(picker);
  // Calls `setDate` in place of scrolling. `act` applies the new state, so that the next press on
  // "Done" sees it.
  const turnTo = (date: Date) => act(() => screen.UNSAFE_getByType(Wheel).props.setDate(date));

  open();
  turnTo(new Date(2026, 5, 1));
  fireEvent.press(screen.getByText(t('common.cancel')));
  expect(onDone).not.toHaveBeenCalled();

  jest.advanceTimersByTime(1000);
  open();
  // The cancelled 1 June was still in the picker's state. Opening sets the wheel back to
  // `initialDate`.
  expect(screen.UNSAFE_getByType(Wheel).props.date).toEqual(start);
  turnTo(new Date(2026, 6, 2));
  fireEvent.press(screen.getByTestId('datePickerIos_done'));
  expect(onDone.mock.calls).toEqual([[new Date(2026, 6, 2)]]);
  jest.useRealTimers();
});
