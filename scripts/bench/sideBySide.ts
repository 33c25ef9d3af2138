import {withinAMinute} from './inAMinute';

type Options = {
  rounds: number;
  warmUp: number;
  /** Runs before each measurement, and isn't part of the time. */
  prepare?: {measured: () => void; baseline: () => void};
};

const median = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0;

async function timeOf(run: () => Promise<unknown>) {
  const start = performance.now();
  await withinAMinute(run());
  return performance.now() - start;
}

/**
 * Returns the median time of `measured`, divided by that of `baseline`. Both run in turns, so that other work of the
 * machine slows both down.
 */
export async function sideBySide(
  measured: () => Promise<unknown>,
  baseline: () => Promise<unknown>,
  {rounds, warmUp, prepare}: Options = {rounds: 500, warmUp: 50},
): Promise<number> {
  const times = {measured: [] as number[], baseline: [] as number[]};
  for (let round = -warmUp; round < rounds; round++) {
    prepare?.measured();
    const measuredTime = await timeOf(measured);
    prepare?.baseline();
    const baselineTime = await timeOf(baseline);
    if (round < 0) continue;
    times.measured.push(measuredTime);
    times.baseline.push(baselineTime);
  }
  return median(times.measured) / median(times.baseline);
}
