/** Returns the date, or the limit that it exceeds. */
export const clampDate = (date: Date, minDate: Date, maxDate: Date) =>
  new Date(Math.min(Math.max(date.getTime(), minDate.getTime()), maxDate.getTime()));
