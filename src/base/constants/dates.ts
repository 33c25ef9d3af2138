/** The server's day names; the place in the list is the day's number. */
export const DAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'] as const;

export const DEFAULT_ALL_WEEK = [0, 1, 2, 3, 4, 5, 6] as const;

/** An end at this time (1 January 2100) means "until further notice". */
export const PERMANENT_TIME = 4102444800000;
