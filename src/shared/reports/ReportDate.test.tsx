/*
 * Checks how report periods are calculated, chosen in the sheet and read back from the store. The
 * clock is set to 31 March 2026 and the stored choice to "yesterday" before each test, so the
 * expected dates are fixed. The sheet tests call the handlers of the sheet and the date pickers
 * directly, then compare the shared store with what was picked.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {REPORT_DATE} from '@/base/constants/dates';
import {t} from '@/i18n/i18n';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {calculateDates, getCurrentReportPeriod, getReportDateLabel} from './getCurrentReportPeriod';
import {actionsReports} from './operations/reports';
import ReportDate from './ReportDate';

const {dispatch, getState} = store;
const stored = () => getState().report.value.date;

/**
 * Takes months from 1, while `Date` counts them from 0: `start(3, 31)` is midnight on 31 March.
 */
const start = (month: number, day: number) => new Date(2026, month - 1, day);
const end = (month: number, day: number) => new Date(2026, month - 1, day, 23, 59, 59, 999);
/**
 * The times of day are deliberately uneven: saving has to widen them to whole days, from 0:00 on 5
 * January to the last millisecond of 7 January.
 */
const custom = {customStartDate: new Date(2026, 0, 5, 14), customEndDate: new Date(2026, 0, 7, 9)};

const setClock = (date: Date) => jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate'], now: date});
beforeEach(() => {
  setClock(new Date(2026, 2, 31, 10));
  dispatch(actionsReports.setDate(calculateDates({...custom, type: REPORT_DATE.yesterday})));
});
afterEach(() => jest.useRealTimers());

it.each([
  {choice: 'today', from: start(3, 31), to: end(3, 31), toWithToday: end(3, 31)},
  {choice: 'yesterday', from: start(3, 30), to: end(3, 30), toWithToday: end(3, 30)},
  {choice: 'last7', from: start(3, 24), to: end(3, 30), toWithToday: end(3, 31)},
  {choice: 'last14', from: start(3, 17), to: end(3, 30), toWithToday: end(3, 31)},
  {choice: 'last30', from: start(2, 28), to: end(3, 30), toWithToday: end(3, 31)},
] as const)('calculateDates returns the days of $choice', ({choice, from, to, toWithToday}) => {
  const type = REPORT_DATE[choice];
  expect(calculateDates({...custom, type})).toEqual({type, startDate: from, endDate: to});
  // The flag moves only the end of a range: `last7` starts on 24 March either way, but ends on 31
  // instead of 30 March.
  expect(calculateDates({...custom, type}, true)).toEqual({type, startDate: from, endDate: toWithToday});
});

const onSave = jest.fn();
const closeDate = jest.fn();

/**
 * `closeDate` is a mock, so `dateVisible` stays true and a test can go on using the sheet after a
 * dismissal.
 */
function open(canPickToday?: boolean) {
  render(
    <Provider store={store}>
      <ReportDate dateVisible {...{canPickToday, onSave, closeDate}} />
    </Provider>,
  );
}

it('stores the choice before it calls onSave, and keeps the custom dates', () => {
  open();
  expect(screen.queryByTestId('reportDate_today')).toBeNull();
  const {customStartDate} = stored();
  // The check runs inside the callback, since afterwards it couldn't tell which came first, the
  // store update or the call.
  onSave.mockImplementationOnce(() => expect(stored().type).toBe(REPORT_DATE.last7));

  fireEvent.press(screen.getByText(t('report.last7')));
  // A press changes only the sheet's local state; the store waits for `onDone`.
  expect(stored().type).toBe(REPORT_DATE.yesterday);
  act(() => screen.UNSAFE_getByType(ModalBottomSheet).props.onDone());

  const date = {type: REPORT_DATE.last7, startDate: start(3, 24), endDate: end(3, 30)};
  expect(onSave.mock.calls).toEqual([[date]]);
  expect(closeDate).toHaveBeenCalledTimes(1);
  // The saved date carries no custom days, so this holds only if the store merges it into the old
  // value instead of replacing it.
  expect(stored()).toMatchObject({...date, customStartDate});
});

it('keeps picked days in the sheet until staff save them', () => {
  open(true);
  fireEvent.press(screen.getByText(t('report.custom')));
  const [from, to] = screen.UNSAFE_getAllByType(CustomDatePicker);
  act(() => from?.props.onDone(custom.customStartDate));
  // `props` is read at the time of the call, after the first pick was rendered, so this handler
  // already knows the new start.
  act(() => to?.props.onDone(custom.customEndDate));

  act(() => screen.UNSAFE_getByType(ModalBottomSheet).props.onDismiss());
  expect(stored().type).toBe(REPORT_DATE.yesterday);
  expect(screen.queryByTestId('reportDate_startDate')).toBeNull();

  // The dismissal reset the choice to the stored type but left the range alone, so choosing
  // "custom" again brings back the picked days.
  fireEvent.press(screen.getByText(t('report.custom')));
  act(() => screen.UNSAFE_getByType(ModalBottomSheet).props.onDone());
  expect(stored()).toMatchObject({type: REPORT_DATE.custom, customStartDate: start(1, 5), customEndDate: end(1, 7)});
});

it('moves the last day if staff pick a later first day', () => {
  open();
  fireEvent.press(screen.getByText(t('report.custom')));
  const [from, to] = screen.UNSAFE_getAllByType(CustomDatePicker);
  act(() => to?.props.onDone(custom.customEndDate));
  expect(from?.props.maxDate).toEqual(end(3, 30));
  act(() => from?.props.onDone(new Date(2026, 2, 20, 8)));
  // The end was 7 January, before the new start on 20 March, so it moves there and the range
  // becomes that single day.
  act(() => screen.UNSAFE_getByType(ModalBottomSheet).props.onDone());
  expect(stored()).toMatchObject({customStartDate: start(3, 20), customEndDate: end(3, 20)});
});

it('calculates "yesterday" anew each day, in the report and in its label', () => {
  // The stored dates still say 30 March. With the clock on 5 April, the period has to follow the
  // stored type and give 4 April.
  setClock(new Date(2026, 3, 5, 10));
  expect(getCurrentReportPeriod(stored())).toEqual({start: start(4, 4), end: end(4, 4)});
  // Thai labels count years in the Buddhist era: 2026 + 543 = 2569.
  expect(getReportDateLabel(stored())).toContain('(04 เม.ย. 2569)');
  expect(getReportDateLabel({...stored(), ...custom, type: REPORT_DATE.custom})).toBe('5 ม.ค. 2569 - 7 ม.ค. 2569');
});
