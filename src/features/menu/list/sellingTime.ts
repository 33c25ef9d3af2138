const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Minutes since midnight as "HH:mm". */
export const formatSellingTime = (minutes: number) =>
  `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`;
