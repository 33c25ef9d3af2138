import {inAMinute} from './inAMinute';

type Length = {
  rounds: number;
  warmUp: number;
  /** Runs before each measurement, and isn't part of the time. */
  prepare?: {ours: () => void; bare: () => void};
};

const median = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0;

async function timed(run: () => Promise<unknown>) {
  const start = performance.now();
  await inAMinute(run());
  return performance.now() - start;
}

/**
 * Returns our median time divided by the bare one: 1.1 means ten percent slower. Both run in turns, so that other work
 * of the machine slows both down.
 */
export async function sideBySide(
  ours: () => Promise<unknown>,
  bare: () => Promise<unknown>,
  {rounds, warmUp, prepare}: Length = {rounds: 500, warmUp: 50},
): Promise<number> {
  const times = {ours: [] as number[], bare: [] as number[]};
  for (let round = -warmUp; round < rounds; round++) {
    prepare?.ours();
    const ourTime = await timed(ours);
    prepare?.bare();
    const bareTime = await timed(bare);
    if (round < 0) continue;
    times.ours.push(ourTime);
    times.bare.push(bareTime);
  }
  return median(times.ours) / median(times.bare);
}
