import {REPORT_DATE} from '@/base/constants/dates';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import type {ReportDate} from './state/report';

type Choice = Pick<ReportDate, 'type' | 'customStartDate' | 'customEndDate'>;

const yesterday = () => dateLib().subtract(1, 'day');

/** The last day that a report can cover. */
export const lastReportDay = (canPickToday = false) => (canPickToday ? dateLib() : yesterday()).endOf('day').toDate();

/** What a choice means right now, in whole days: the fields that are saved with it. */
export function datesOf({type, customStartDate, customEndDate}: Choice, canPickToday?: boolean): Partial<ReportDate> {
  const today = dateLib().startOf('day');
  const rangeFrom = (startDate: Date) => ({type, startDate, endDate: lastReportDay(canPickToday)});
  switch (type) {
    case REPORT_DATE.today:
      return {type, startDate: today.toDate(), endDate: today.endOf('day').toDate()};
    case REPORT_DATE.yesterday:
      return {type, startDate: yesterday().startOf('day').toDate(), endDate: yesterday().endOf('day').toDate()};
    case REPORT_DATE.last7:
      return rangeFrom(today.subtract(7, 'day').toDate());
    case REPORT_DATE.last14:
      return rangeFrom(today.subtract(14, 'day').toDate());
    case REPORT_DATE.last30:
      return rangeFrom(today.subtract(1, 'month').toDate());
    case REPORT_DATE.custom:
      return {
        type,
        customStartDate: dateLib(customStartDate).startOf('day').toDate(),
        customEndDate: dateLib(customEndDate).endOf('day').toDate(),
      };
  }
}

/** The choice with the dates that it means now: "yesterday" is another day than when it was chosen. */
const withCurrentDates = (date: ReportDate, canPickToday?: boolean): ReportDate => ({
  ...date,
  ...datesOf(date, canPickToday),
});

/** The choice for the platform's pages. One that reaches today was made today: its days stand, whoever chose them. */
export const refreshWebReportDate = (date: ReportDate): ReportDate =>
  dateLib(date.endDate).isToday() ? date : withCurrentDates(date);

/** The first and the last moment of what was chosen. */
export const periodOf = ({type, startDate, endDate, customStartDate, customEndDate}: ReportDate) =>
  type === REPORT_DATE.custom ? {start: customStartDate, end: customEndDate} : {start: startDate, end: endDate};

/** The same of the period that the reports are about now. */
export const getCurrentReportPeriod = (date: ReportDate, canPickToday?: boolean) =>
  periodOf(withCurrentDates(date, canPickToday));

const withDay = (text: string, day = dateLib()) => `${text} (${formatDate(day, 'DD MMM YYYY')})`;

export const yesterdayLabel = () => withDay(t('report.yesterday'), yesterday());

/** The text of the button that opens the choice. */
export function getReportDateLabel({type, customStartDate, customEndDate}: ReportDate): string {
  switch (type) {
    case REPORT_DATE.today:
      return withDay(t('report.today'));
    case REPORT_DATE.yesterday:
      return yesterdayLabel();
    case REPORT_DATE.last7:
      return t('report.last7');
    case REPORT_DATE.last14:
      return t('report.last14');
    case REPORT_DATE.last30:
      return t('report.last30');
    case REPORT_DATE.custom:
      return `${formatDate(customStartDate, 'D MMM YYYY')} - ${formatDate(customEndDate, 'D MMM YYYY')}`;
    default:
      return '';
  }
}
