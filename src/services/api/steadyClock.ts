let lastReading = {clock: 0, date: 0, uptime: 0};

/**
 * Returns the seconds on a clock that begins at the device's date, and never goes back. The clock advances with the
 * date or with the uptime, whichever has advanced more since the last call: somebody may set the date back, and the
 * uptime stands still while the phone sleeps.
 */
export function steadySeconds() {
  const date = Date.now();
  const uptime = performance.now();
  const elapsedByDate = date - lastReading.date;
  const elapsedByUptime = uptime - lastReading.uptime;
  lastReading = {clock: lastReading.clock + Math.max(elapsedByDate, elapsedByUptime), date, uptime};
  return lastReading.clock / 1000;
}
