import {REPORT_DATE} from '@/base/constants/dates';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import type {ReportDate} from './state/report';

// The store has the period of all reports, such as "last 7 days", with its dates. The next day, these dates are
// outdated, so reports calculate the *current* dates before they load.

type Choice = Pick<ReportDate, 'type' | 'customStartDate' | 'customEndDate'>;

const yesterday = () => dateLib().subtract(1, 'day');

/** Returns the end of the last day that a report can cover. */
export const lastReportDay = (canPickToday = false) => (canPickToday ? dateLib() : yesterday()).endOf('day').toDate();

/**
 * Returns the current dates of a chosen period, in whole days. `canPickToday`: "last 7 days" and similar periods also
 * include today, so they are a day longer.
 */
export function calculateDates(
  {type, customStartDate, customEndDate}: Choice,
  canPickToday?: boolean,
): Partial<ReportDate> {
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

const withCurrentDates = (date: ReportDate, canPickToday?: boolean): ReportDate => ({
  ...date,
  ...calculateDates(date, canPickToday),
});

/**
 * Returns the chosen period with its current dates, for the platform's web pages. A period that ends today keeps its
 * dates. Otherwise "last 7 days" would end yesterday, even if staff have chosen it in a report that includes today.
 */
export const getWebReportDate = (date: ReportDate): ReportDate =>
  dateLib(date.endDate).isToday() ? date : withCurrentDates(date);

/** Returns the start and end of the chosen period, with the stored dates. */
export const getStoredReportPeriod = ({type, startDate, endDate, customStartDate, customEndDate}: ReportDate) =>
  type === REPORT_DATE.custom ? {start: customStartDate, end: customEndDate} : {start: startDate, end: endDate};

/** Returns the start and end of the chosen period, with its current dates. */
export const getCurrentReportPeriod = (date: ReportDate, canPickToday?: boolean) =>
  getStoredReportPeriod(withCurrentDates(date, canPickToday));

const withDay = (text: string, day = dateLib()) => `${text} (${formatDate(day, 'DD MMM YYYY')})`;

export const yesterdayLabel = () => withDay(t('report.yesterday'), yesterday());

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
