/** Of the steps of a complaint. */
export const DATE_TIME = 'DD MMM YY, HH:mm';
