/** Returns the full minutes between two times, and the remaining seconds. */
export function formatTime(start: number, end: number): [minutes: number, seconds: number] {
  const total = Math.floor((end - start) / 1000);
  return [Math.floor(total / 60), total % 60];
}
