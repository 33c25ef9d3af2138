const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Formats minutes since midnight as "HH:mm". */
export const formatSellingTime = (minutes: number) =>
  `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`;

/** Returns the minutes since midnight, or 0 if no time is set. */
export function convertToMinutes(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** The selectable times: each half hour, and the last minute of the day. */
export const sellingTimes = [...Array.from({length: 48}, (_, index) => formatSellingTime(index * 30)), '23:59'];
