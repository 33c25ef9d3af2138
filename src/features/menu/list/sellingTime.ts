const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Minutes since midnight as "HH:mm". */
export const formatSellingTime = (minutes: number) =>
  `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`;

/** 0 while no time is chosen. */
export function convertToMinutes(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** The half hours of a day, and its last minute. */
export const sellingTimes = [...Array.from({length: 48}, (_, index) => formatSellingTime(index * 30)), '23:59'];
