/** Date format of complaints. */
export const DATE_TIME = 'DD MMM YY, HH:mm';
