/** The server's names of the days. The index is the day's number. */
export const DAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'] as const;

/** All days of a week by number. */
export const DEFAULT_ALL_WEEK = [0, 1, 2, 3, 4, 5, 6] as const;

/** 1 January 2100. A shop that is closed until then is closed until further notice. */
export const PERMANENT_TIME = 4102444800000;

/** The choices of the date picker for reports. */
export const REPORT_DATE = {today: -1, yesterday: 0, last7: 1, last14: 2, last30: 3, custom: 4} as const;
