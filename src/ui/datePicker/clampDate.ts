/** The date, or the limit that it lies beyond. */
export const clampDate = (date: Date, minDate: Date, maxDate: Date) =>
  new Date(Math.min(Math.max(date.getTime(), minDate.getTime()), maxDate.getTime()));
